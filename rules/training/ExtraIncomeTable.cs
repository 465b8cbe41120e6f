namespace Rules.Training;

/// <summary>The levels of players who can do the same jobs.</summary>
public sealed class ExtraIncomeLevelData
{
    [Column("ExtraIncomeID")] public int ItemID;
    [Column("MinLV")] public int MinLv;
    [Column("MaxLV")] public int MaxLv;
    public int RewardPeriod;
}

/// <summary>A job and its pay.</summary>
public sealed class ExtraIncomePriceData
{
    [Column("ExtraIncomeID")] public int ItemID;
    public int RewardWeight;
    public int RewardID;
    public string RewardType = "";
    public int RewardValue;
    public string StringID = "";
}

/// <summary>What a boxer earns by the way.</summary>
public sealed class ExtraIncomeContainer : TableContainer
{
    [Rows("Sections", "Section")] public List<ExtraIncomeLevelData> LevelItems = [];
    [Rows("Jobs", "Jab")] public List<ExtraIncomePriceData> PriceItems = [];
}
