namespace Rules.Lobby;

/// <summary>A row that the server may replace or switch off.</summary>
public abstract class AlarmSequenceBaseData
{
    public int Primarykey;
    public bool DataUseCheck;
}

/// <summary>The notices of a scene and where they stand.</summary>
public sealed class AlarmSequenceGroupOperationData : AlarmSequenceBaseData
{
    public string AlarmSequenceGroupOperationSceneName = "";
    public string Parameter1 = "";
    public string Parameter2 = "";
    public int ListAreaColumnSize;
    [Column("SetAlarmSequenceGroupIDs_Left")] public List<int> SetAlarmSequenceGroupIDLeftList = [];
    [Column("SetAlarmSequenceGroupIDs_TopRight1")] public List<int> SetAlarmSequenceGroupIDsTopRight1List = [];
    [Column("SetAlarmSequenceGroupIDs_TopRight2")] public List<int> SetAlarmSequenceGroupIDsTopRight2List = [];
}

/// <summary>Notices that take turns on one button.</summary>
public sealed class AlarmSequenceGroupData : AlarmSequenceBaseData
{
    public int AlarmSequenceGroupID;
    public int SetAlarmSequenceID;
    public int SwitchOrder;
    public int SwitchTime;
}

/// <summary>How a notice looks in a state, and where it leads.</summary>
public sealed class AlarmSequenceStatusData : AlarmSequenceBaseData
{
    public int AlarmSequenceID;
    public string Type = "";
    public int Status;
    public int StatusOrder;
    public string IconImg = "";
    public string IconBgImg = "";
    public string IconTextFrameImg = "";
    public string IconName = "";
    public string IconNameVisualStyle = "";
    public bool SpeechBubblePinCheck;
    public string IconDesc = "";
    public string SpeechBubbleDesc = "";
    [Column("IconVFX")] public List<string> IconVFX_List = [];
    public string IconAni = "";
    public string GuidePlaceType = "";
    public string GuidePlaceDestination = "";
    public string GuidePlaceSubDestination = "";
    [Column("Parameter1")] public List<int> Parameter1_List = [];
    [Column("Parameter2")] public List<int> Parameter2_List = [];
    public DateTime AlarmDateTime;
    public bool DestinationTractionDataUseCheck;
    public int Set_DestinationTractionID;
}

/// <summary>The alarms that open one after another.</summary>
public sealed class AlarmSequenceContainer : TableContainer
{
    [Rows("AlarmSequenceGroupOperationData")] public List<AlarmSequenceGroupOperationData> AlarmSequenceGroupOperation = [];
    [Rows("AlarmSequenceGroupData")] public List<AlarmSequenceGroupData> AlarmSequenceGroup = [];
    [Rows("AlarmSequenceStatusData")] public List<AlarmSequenceStatusData> AlarmSequenceStatus = [];
}
