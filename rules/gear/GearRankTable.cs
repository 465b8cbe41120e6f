namespace Rules.Gear;

/// <summary>A page of the ranking of gear.</summary>
public sealed class GearRankData
{
    public int GearRankPageNumber;
    public int MainOptionType;
    public string GearRankType = "";
    public string GearRankTypeText = "";
}

/// <summary>The ranking of the best gear.</summary>
public sealed class GearRankContainer : TableContainer
{
    [Rows("GearRankData")] public List<GearRankData> GearRankDataList = [];
}
