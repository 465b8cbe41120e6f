namespace Rules.Events;

/// <summary>An entry of the guide to events.</summary>
public sealed class EventTractionData
{
    [JsonAttrib(Name = "PRIMARY_KEY")] public int Primarykey;
    [JsonAttrib(Name = "DATA_USE_CHECK")] public bool DataUseCheck;
    [JsonAttrib(Name = "OPERATIONAL_EVENT_ID")] public int OperationalEventID;
    [JsonAttrib(Name = "GUIDE_ORDER")] public int GuideOrder;
    [JsonAttrib(Name = "TITLE_STRING")] public string TitleString = "";
    [JsonAttrib(Name = "BUTTON_NAME_STRING")] public string ButtonNameString = "";
    [JsonAttrib(Name = "ADD_STRING_1")] public string AddString1 = "";
    [JsonAttrib(Name = "ADD_STRING_2")] public string AddString2 = "";
    [JsonAttrib(Name = "MAIN_IMG_URL")] public string MainImgURL = "";
    [JsonAttrib(Name = "EVENT_INFO_URL")] public string EventInfoURL = "";
    [JsonAttrib(Name = "EVENT_START_TIME")] public DateTime EventStartTime;
    [JsonAttrib(Name = "EVENT_END_TIME")] public DateTime EventEndTime;
    [JsonAttrib(Name = "SET_DESTINATION_TRACTION_ID")] public int Set_DestinationTractionID;
    [JsonAttrib(Name = "PACKAGE_ID")] public int PackageID;
}

/// <summary>What the banners of the lobby lead to.</summary>
public sealed class EventTractionDataContainer : TableContainer
{
    [Rows("EventTractionData")] public List<EventTractionData> items = [];
}

/// <summary>The events that the lobby shows, by their keys.</summary>
public sealed class EventTractionDataTable : BaseTable<int, EventTractionData, EventTractionDataContainer, EventTractionDataTable>
{
    public IReadOnlyCollection<EventTractionData> EventTractionDataList => Items.Values;

    public EventTractionData? GetEventTractionData(int key) => Get(key);

    protected override bool Build(StringBuilder message, EventTractionDataContainer container, bool checkValidity) =>
        AddRows(message, container.items, row => row.Primarykey);
}
