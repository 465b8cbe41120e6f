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
