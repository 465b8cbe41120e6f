namespace Game.UI.Widgets.Rewards;

/// <summary>One reward on its way to a popup.</summary>
public sealed class CommonReward(RewardItem item)
{
    public int rewardID { get; } = item.ID;
    public string rewardType { get; } = item.TYPE;
    public int amount { get; } = item.VALUE;

    /// <summary>The text that confirms it.</summary>
    public string GetRewardDesc() => TessalyExtension.GetRewardDesc(rewardID, rewardType, amount);
}
