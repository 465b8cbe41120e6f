namespace Game.Features.Leagues.Road;

/// <summary>What a gift of the road holds and when it comes. One that waits can be taken here.</summary>
public sealed class UIStarPointRoadRewardPopup : UIStarPointRoadBasePopup
{
    public const string NAME = "StarpointRoadRewardPopup";

    /// <summary>By the kind of the gift.</summary>
    static readonly string[] SPOT_ITEM_TYPE_TITLES =
        ["", "Popup_SpotItemRewardInfo_SpotItemType1_Title", "Popup_SpotItemRewardInfo_SpotItemType2_Title", "Popup_SpotItemRewardInfo_SpotItemType3_Title"];
    static readonly string[] SPOT_ITEM_TYPE_DESCS =
        ["", "Popup_SpotItemRewardInfo_SpotItemType1_Desc", "Popup_SpotItemRewardInfo_SpotItemType2_Desc", "Popup_SpotItemRewardInfo_SpotItemType3_Desc"];

    static readonly IntentKey<StarpointSpotData> SPOT_ID = new();
    static readonly IntentKey<RewardInfoData> SPOT_ITEM_GROUP_DATA = new();
    static readonly IntentKey<Action<List<StarPointRoadProgressData>>> STAR_POINT_ROAD_PROGRESS_ACTION = new();
    static readonly IntentKey<bool> IS_CONFIRM_BTN_ACTIVE = new();

    StarpointSpotData spot = new();
    RewardInfoData gift = new();
    Action<List<StarPointRoadProgressData>>? starPointRoadProgressAction;

    public UILabel title = null!, desc = null!;
    public UIArcadeRewardContainer rewards = null!;
    public SceneObject confirm = null!, cancel = null!;

    /// <param name="canTake">It waits for the player.</param>
    /// <param name="onTaken">Once it was taken; hears of all that was taken so far.</param>
    public static Intent Create(StarpointSpotData spot, RewardInfoData gift, bool canTake, Action<List<StarPointRoadProgressData>>? onTaken) => new()
    {
        { SPOT_ID, spot }, { SPOT_ITEM_GROUP_DATA, gift }, { IS_CONFIRM_BTN_ACTIVE, canTake }, { STAR_POINT_ROAD_PROGRESS_ACTION, onTaken },
    };

    public override void OnCreate(Intent it)
    {
        (spot, gift, starPointRoadProgressAction) = (it.Get(SPOT_ID)!, it.Get(SPOT_ITEM_GROUP_DATA)!, it.Get(STAR_POINT_ROAD_PROGRESS_ACTION));
        title.SetTextWithId(SPOT_ITEM_TYPE_TITLES[gift.Rewardkind]);
        desc.SetTextWithId(SPOT_ITEM_TYPE_DESCS[gift.Rewardkind], [spot.SpotStarpoint]);
        rewards.Set(RewardTable.Instance.GetPackageItem(gift.RewardPackageID));
        (confirm.active, cancel.active) = (it.Get(IS_CONFIRM_BTN_ACTIVE), !it.Get(IS_CONFIRM_BTN_ACTIVE));
    }

    /// <summary>It closes at once. A gift that could not be taken still waits.</summary>
    public void OnClickConfirmButton()
    {
        OnCancel();
        StarPointRoadManager.instance.RequestStarPointRoadGetReward(spot.SpotID, gift.RewardInfoID, taken =>
        {
            if (taken != null)
                starPointRoadProgressAction?.Invoke(taken);
        });
    }
}
