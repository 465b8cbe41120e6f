namespace Rules.Guides;

/// <summary>A popup that shows the way to something.</summary>
public sealed class ContentsQuickGuideData
{
    public int GuideIdx;
    public string Set_PrefabName = "";
    [Column("TitleStrings")] public List<string> TitleStringList = [];
    [Column("DescStrings")] public List<string> DescStringList = [];
    [Column("Images")] public List<string> ImageList = [];
    [Column("DestinationBtnStrings")] public List<string> DestinationBtnStringList = [];
    [Column("Set_Destinations")] public List<int> Set_DestinationList = [];
}

/// <summary>Hints that point to parts of the game.</summary>
public sealed class ContentsQuickGuideContainer : TableContainer
{
    [Rows("ContentsQuickGuideData")] public List<ContentsQuickGuideData> items = [];
}

/// <summary>What a reminder shows and where it leads, by the reminder.</summary>
public sealed class ContentsQuickGuideTable : BaseTable<int, List<ContentsQuickGuideData>, ContentsQuickGuideContainer, ContentsQuickGuideTable>
{
    public Dictionary<int, List<ContentsQuickGuideData>> QuickGuide => Items;

    protected override bool Build(StringBuilder message, ContentsQuickGuideContainer container, bool checkValidity)
    {
        foreach (var group in container.items.GroupBy(row => row.GuideIdx))
            Items[group.Key] = [.. group];
        return Succeed(message, Items.Count);
    }
}
