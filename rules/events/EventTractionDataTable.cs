namespace Rules.Events;

/// <summary>An entry of the guide to events.</summary>
public sealed class EventTractionData
{
    [JsonAttrib] public int Primarykey;
    [JsonAttrib] public bool DataUseCheck;
    [JsonAttrib] public int OperationalEventID;
    [JsonAttrib] public int GuideOrder;
    [JsonAttrib] public string TitleString = "";
    [JsonAttrib] public string ButtonNameString = "";
    [JsonAttrib] public string AddString1 = "";
    [JsonAttrib] public string AddString2 = "";
    [JsonAttrib] public string MainImgURL = "";
    [JsonAttrib] public string EventInfoURL = "";
    [JsonAttrib] public DateTime EventStartTime;
    [JsonAttrib] public DateTime EventEndTime;
    [JsonAttrib] public int Set_DestinationTractionID;
    [JsonAttrib] public int PackageID;
}

/// <summary>What the banners of the lobby lead to.</summary>
public sealed class EventTractionDataContainer : TableContainer
{
    [Rows("EventTractionData")] public List<EventTractionData> items = [];
}

/// <summary>The events that the lobby shows, by their keys.</summary>
public sealed class EventTractionDataTable : BaseTable<int, EventTractionData, EventTractionDataContainer, EventTractionDataTable>
{
    protected override bool Build(StringBuilder message, EventTractionDataContainer container, bool checkValidity) =>
        AddRows(message, container.items, row => row.Primarykey);
}
