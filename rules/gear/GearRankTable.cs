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

public sealed class GearRankTable : BaseTable<int, GearRankData, GearRankContainer, GearRankTable>
{
    /// <summary>In the order of the file.</summary>
    public List<GearRankData> GearRankDataList { get; private set; } = [];

    protected override bool Build(StringBuilder message, GearRankContainer container, bool checkValidity)
    {
        GearRankDataList = [.. container.GearRankDataList];
        return AddRows(message, container.GearRankDataList, page => page.GearRankPageNumber);
    }
}
