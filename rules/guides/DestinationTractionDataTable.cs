namespace Rules.Guides;

/// <summary>A way to some place of the game, and the achievements that open it.</summary>
public sealed class DestinationTractionData
{
    public int Primarykey;
    public bool DataUseCheck;
    public int DestinationTractionID;
    public eTractionType TractionType;
    public List<string> Destination = [];
    public string Parameter1 = "";
    public List<int> AchievementCondition = [];
    public string TractionDenyString = "";
}

/// <summary>The places of the game that a button can lead to.</summary>
public sealed class DestinationTractionDataContainer : TableContainer
{
    [Rows("DestinationTractionData")] public List<DestinationTractionData> items = [];
}

/// <summary>The ways to the places of the game, by their keys.</summary>
public sealed class DestinationTractionDataTable : BaseTable<int, DestinationTractionData, DestinationTractionDataContainer, DestinationTractionDataTable>
{
    protected override bool Build(StringBuilder message, DestinationTractionDataContainer container, bool checkValidity) =>
        AddRows(message, container.items, row => row.Primarykey);
}
