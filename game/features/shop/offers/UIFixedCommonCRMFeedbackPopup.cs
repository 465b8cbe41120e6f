namespace Game.Features.Shop.Offers;

/// <summary>What was taken at once elsewhere than in the shop: the same things stand together.</summary>
public sealed class UIFixedCommonCRMFeedbackPopup : UICommonCRMFeedbackPopup
{
    const string GetMissionRewardPopup = "GetMissionRewardPopup", GetRewardPopup = "GetRewardPopup";

    public static readonly IntentKey<IReadOnlyList<RewardItem>> REWARDS = new();

    /// <param name="onCancel">Once the player has seen it.</param>
    public static void Show(IEnumerable<RewardItem> rewards, OnClickAction onCancel) => UIPopupUtil.ShowPopup(GetMissionRewardPopup, new()
    {
        { REWARDS, RewardItem.SumUp(rewards) },
        { UIPopupActivity.ON_OK, onCancel },
    });

    /// <summary>Many gifts at once. They lie in the mail.</summary>
    public static void ShowGifts(IEnumerable<RewardItem> rewards) => UIPopupUtil.ShowPopup(GetRewardPopup, new() { { REWARDS, RewardItem.SumUp(rewards) } });

    public override void OnCreate(Intent it)
    {
        SetOnOK(it);
        foreach (var reward in it.Get(REWARDS) ?? [])
            UICommonRewardIcon_ScrollListItem.Attach(grid.transform)?.Set(reward);
        grid.Reposition();
    }

    public override void OnCancel() => OnOK();
}
