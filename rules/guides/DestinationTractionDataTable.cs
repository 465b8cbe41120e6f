namespace Rules.Guides;

/// <summary>A way to some place of the game, and the achievements that open it. The server may send rows, too.</summary>
public sealed class DestinationTractionData
{
    [JsonAttrib(Name = "PRIMARY_KEY")] public int Primarykey;
    [JsonAttrib(Name = "DATA_USE_CHECK")] public bool DataUseCheck;
    [JsonAttrib(Name = "DESTINATION_TRACTION_ID")] public int DestinationTractionID;
    [JsonAttrib(Name = "TRACTION_TYPE")] public eTractionType TractionType;
    [JsonAttrib(Name = "DESTINATION")] public List<string> Destination = [];
    [JsonAttrib(Name = "PARAMETER_1")] public string Parameter1 = "";
    [JsonAttrib(Name = "ACHIEVEMENT_CONDITION")] public List<int> AchievementCondition = [];
    [JsonAttrib(Name = "TRACTION_DENY_STRING")] public string TractionDenyString = "";
}

/// <summary>The places of the game that a button can lead to.</summary>
public sealed class DestinationTractionDataContainer : TableContainer
{
    [Rows("DestinationTractionData")] public List<DestinationTractionData> items = [];
}

/// <summary>The ways to the places of the game, by their keys.</summary>
public sealed class DestinationTractionDataTable : BaseTable<int, DestinationTractionData, DestinationTractionDataContainer, DestinationTractionDataTable>
{
    public IReadOnlyCollection<DestinationTractionData> DestinationTractionDataList => Items.Values;

    protected override bool Build(StringBuilder message, DestinationTractionDataContainer container, bool checkValidity) =>
        AddRows(message, container.items, row => row.Primarykey);
}
