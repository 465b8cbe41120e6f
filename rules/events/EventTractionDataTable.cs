namespace Rules.Events;

/// <summary>An entry of the guide to events.</summary>
public sealed class EventTractionData
{
    public int Primarykey;
    public bool DataUseCheck;
    public int OperationalEventID;
    public int GuideOrder;
    public string TitleString = "";
    public string ButtonNameString = "";
    public string AddString1 = "";
    public string AddString2 = "";
    public string MainImgURL = "";
    public string EventInfoURL = "";
    public DateTime EventStartTime;
    public DateTime EventEndTime;
    public int Set_DestinationTractionID;
    public int PackageID;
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
