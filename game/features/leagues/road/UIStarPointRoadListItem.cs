using static Rules.Leagues.SpotGroupItemType;

namespace Game.Features.Leagues.Road;

/// <summary>One thing at a spot of the road: the tier that begins there, what opens there, or a gift. A click tells more, and takes a gift that waits.</summary>
public sealed class UIStarPointRoadListItem : SceneComponent
{
    /// <summary>So many diamonds are worth showing before the gold beside them.</summary>
    const int ManyDiamonds = 10;

    SpotGroupItemType curItemType;
    StarpointSpotData starpointSpotData = new();
    LeagueInfoData? leagueInfoData;
    ContentUnlockInfoData? contentUnlockInfoData;
    RewardInfoData? rewardInfoData;
    Action? onGetSpotReward;

    /// <summary>The picture of a tier or of what opens.</summary>
    public UISprite? image;
    public UICommonRewardIcon_ScrollListItem? reward;

    /// <summary>A gift that waits, and one that was taken.</summary>
    public SceneObject? ready, taken;

    /// <summary>Gifts that come again, and those of an event.</summary>
    public SceneObject? weekly, ofEvent;

    /// <summary>The player came here for the first time.</summary>
    public SceneObject? effect;

    bool canGetRewardItem => rewardInfoData != null && StarPointRoadManager.instance.CanTake(starpointSpotData, rewardInfoData);

    /// <summary>What stands for all that a gift holds.</summary>
    public static RewardItem? BestOf(RewardInfoData gift)
    {
        var all = RewardTable.Instance.GetPackageItem(gift.RewardPackageID) ?? [];
        return all.Find(one => one is { TYPE: RewardTypes.REWARD_CASH, VALUE: >= ManyDiamonds }) ?? all.FirstOrDefault();
    }

    public void SetStarPointRoadListItem(LeagueInfoData? row, StarpointSpotData spot)
    {
        (leagueInfoData, curItemType, starpointSpotData) = (row, BoxInfo, spot);
        Show(row != null, row?.SpotItemImage);
    }

    public void SetStarPointRoadListItem(ContentUnlockInfoData? row, StarpointSpotData spot)
    {
        (contentUnlockInfoData, rewardInfoData, curItemType, starpointSpotData) = (row, null, ContentUnlock, spot);
        Show(row != null, row?.SpotItemImage);
        taken?.active = spot.SpotStarpoint <= StarPointRoadManager.MyBestStarPointScore;
    }

    public void SetStarPointRoadListItem(RewardInfoData row, StarpointSpotData spot, Action onTaken)
    {
        (rewardInfoData, curItemType, starpointSpotData, onGetSpotReward) = (row, (SpotGroupItemType)row.Rewardkind, spot, onTaken);
        Show(true, null);
        if (BestOf(row) is { } best)
            reward?.Set(best);
        reward?.OnClick_SelectEvent = _ =>
        {
            OnClickInfoButton();
            return true;
        };
        taken?.active = StarPointRoadManager.instance.CheckSpotRewardCondition(spot.SpotID, row);
        ready?.active = canGetRewardItem;
    }

    public void OnClickInfoButton()
    {
        switch (curItemType)
        {
            case BoxInfo when leagueInfoData != null:
                UIStarPointRoadBoxInfoPopup.Show(leagueInfoData.LeagueInfoID);
                break;
            case ContentUnlock when contentUnlockInfoData != null:
                UIPopupUtil.ShowPopup(UIStarPointRoadContentsUnlockPopup.NAME, UIStarPointRoadContentsUnlockPopup.Create(contentUnlockInfoData));
                break;
            default:
                OnClickRewardAchievementButton();
                break;
        }
    }

    /// <summary>The popup also takes a gift that waits.</summary>
    public void OnClickRewardAchievementButton()
    {
        if (rewardInfoData != null && !UIPopupManager.instance.IsShowPopup(UIStarPointRoadRewardPopup.NAME))
            UIPopupUtil.ShowPopup(UIStarPointRoadRewardPopup.NAME, UIStarPointRoadRewardPopup.Create(starpointSpotData, rewardInfoData, canGetRewardItem, onGetSpotReward));
    }

    /// <summary>The gauge has come to its spot. What the player reaches for the first time shines.</summary>
    public void NotifyStarPointSpotArrivedToListItem() =>
        SetEffectFxOn(curItemType is BoxInfo or ContentUnlock && NotificationManager.StarPointRoad.IsFirstArrival(starpointSpotData.SpotID));

    void SetEffectFxOn(bool isOn) => effect?.active = isOn;

    void Show(bool isThere, string? picture)
    {
        sceneObject.active = isThere;
        image?.sceneObject.active = picture != null;
        image?.SetSprite(picture);
        reward?.sceneObject.active = picture == null;
        weekly?.active = curItemType == WeeklyReward;
        ofEvent?.active = curItemType == EventReward;
        ready?.active = false;
        SetEffectFxOn(false);
    }
}
