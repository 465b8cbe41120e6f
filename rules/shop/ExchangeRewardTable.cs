namespace Rules.Shop;

/// <summary>What a player gets in place of something that he has already.</summary>
public sealed class ExchangeRewardData
{
    [Column("Target_Type")] public string TargetType = "";
    [Column("Target_ID")] public int TargetID;
    public int ExchangeCondition;
    [Column("ExchangeReward_Type")] public string ExchangeRewardType = "";
    [Column("ExchangeReward_ID")] public int ExchangeRewardID;
    [Column("ExchangeReward_Value")] public int ExchangeRewardValue;
}

/// <summary>What surplus goods are turned into.</summary>
public sealed class ExchangeRewardContainer : TableContainer
{
    [Rows("ExchangeRewardData")] public List<ExchangeRewardData> items = [];
}

/// <summary>What comes in place of things that a player can own only once.</summary>
public sealed class ExchangeRewardTable : BaseTable<int, ExchangeRewardData, ExchangeRewardContainer, ExchangeRewardTable>
{
    public ExchangeRewardData? GetExchangeReward(int rewardID) => Get(rewardID);

    protected override bool Build(StringBuilder message, ExchangeRewardContainer container, bool checkValidity) =>
        AddRows(message, container.items, row => row.TargetID);
}
