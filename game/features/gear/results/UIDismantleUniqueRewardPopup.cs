namespace Game.Features.Gear.Results;

/// <summary>What was found in gear that was taken apart, beside the coins.</summary>
public sealed class UIDismantleUniqueRewardPopup : UIPopupActivity
{
    public const string NAME = "DismantleUniqueRewardPopup";

    public static readonly IntentKey<List<RewardItem>> INTENT_REWARD_LIST = new();

    public UIArcadeRewardContainer _grid = null!;

    public override void OnCreate(Intent it)
    {
        if (it.Get(INTENT_REWARD_LIST) is { Count: > 0 } rewards)
            _grid.Set(ArrangeRewardList(rewards));
        else
            OnCancel();
    }

    /// <summary>One of each.</summary>
    static List<RewardItem> ArrangeRewardList(List<RewardItem> rewards) =>
        [.. rewards.GroupBy(reward => reward.ID).Select(same => new RewardItem(same.First().TYPE, same.Key, same.Sum(reward => reward.VALUE)))];
}
