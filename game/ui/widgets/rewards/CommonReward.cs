namespace Game.UI.Widgets.Rewards;

/// <summary>One reward on its way to a popup.</summary>
public sealed class CommonReward(RewardItem item)
{
    /// <summary>Goods that are only counted, by their letter: the end of their keys.</summary>
    static readonly Dictionary<string, string> _goods = new()
    {
        [RewardTypes.REWARD_GOLD] = "Gold", ["A"] = "Stamina", [RewardTypes.REWARD_CASH] = "Diamond", [RewardTypes.REWARD_GYM_POINT] = "GymPoint",
        [RewardTypes.REWARD_SCOIN] = "SpiritGold", [RewardTypes.REWARD_SKILL] = "SkillPoint", [RewardTypes.SEASONEXP] = "PassPoint",
    };

    public int rewardID { get; } = item.ID;
    public string rewardType { get; } = item.TYPE;
    public int amount { get; } = item.VALUE;

    /// <summary>The text that confirms it.</summary>
    public string GetRewardDesc() => TessalyExtension.GetRewardDesc(rewardID, rewardType, amount);

    /// <summary>What it is called, however much of it there is.</summary>
    public string GetRewardGoodsName() => _goods.TryGetValue(rewardType, out var goods) ? StringTable.Instance.GetItem($"Common_GoodsName_{goods}") : item.GetName();

    /// <summary>What it is good for.</summary>
    public string GetAwardDescription() => _goods.TryGetValue(rewardType, out var goods) ? StringTable.Instance.GetItem($"Common_AwardDescription_{goods}")
        : rewardType == RewardTypes.REWARD_COACH ? GetRewardDesc() : item.GetDesc();
}
