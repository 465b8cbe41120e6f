/*
 * Holds the rows that describe the lobby's notices: where groups of them stand in a scene, which
 * notices a group contains, and how each looks in a given state. The rows arrive in a container,
 * Build strips filler ids from them and then publishes the three lists through the table's
 * properties. Release puts empty lists in their place. Rows refer to each other by plain ids, and
 * nothing here checks that the other row exists.
 */
namespace Rules.Lobby;

/// <summary>A row that the server may replace or switch off.</summary>
public abstract class AlarmSequenceBaseData
{
    [JsonAttrib] public int Primarykey;
    /// <summary>
    /// Build keeps rows whatever this says, so whoever reads the lists has to look at it.
    /// </summary>
    [JsonAttrib] public bool DataUseCheck;
}

/// <summary>The notices of a scene and where they stand.</summary>
public sealed class AlarmSequenceGroupOperationData : AlarmSequenceBaseData
{
    [JsonAttrib] public string AlarmSequenceGroupOperationSceneName = "";
    [JsonAttrib] public string Parameter1 = "";
    [JsonAttrib] public string Parameter2 = "";
    [JsonAttrib] public int ListAreaColumnSize;
    /// <summary>
    /// The column's name differs from the field's, so renaming the field must leave the attribute's
    /// text as it is.
    /// </summary>
    [JsonAttrib] [Column("SetAlarmSequenceGroupIDs_Left")] public List<int> SetAlarmSequenceGroupIDLeftList = [];
    [JsonAttrib] [Column("SetAlarmSequenceGroupIDs_TopRight1")] public List<int> SetAlarmSequenceGroupIDsTopRight1List = [];
    [JsonAttrib] [Column("SetAlarmSequenceGroupIDs_TopRight2")] public List<int> SetAlarmSequenceGroupIDsTopRight2List = [];
}

/// <summary>Notices that take turns on one button.</summary>
public sealed class AlarmSequenceGroupData : AlarmSequenceBaseData
{
    [JsonAttrib] public int AlarmSequenceGroupID;
    [JsonAttrib] public int SetAlarmSequenceID;
    [JsonAttrib] public int SwitchOrder;
    [JsonAttrib] public int SwitchTime;
}

/// <summary>How a notice looks in a state, and where it leads.</summary>
public sealed class AlarmSequenceStatusData : AlarmSequenceBaseData
{
    [JsonAttrib] public int AlarmSequenceID;
    [JsonAttrib] public string Type = "";
    [JsonAttrib] public int Status;
    [JsonAttrib] public int StatusOrder;
    [JsonAttrib] public string IconImg = "";
    [JsonAttrib] public string IconBgImg = "";
    [JsonAttrib] public string IconTextFrameImg = "";
    [JsonAttrib] public string IconName = "";
    [JsonAttrib] public string IconNameVisualStyle = "";
    [JsonAttrib] public string IconDesc = "";
    [JsonAttrib] public string SpeechBubbleDesc = "";
    [JsonAttrib] [Column("IconVFX")] public List<string> IconVFX_List = [];
    [JsonAttrib] public string IconAni = "";
    [JsonAttrib] public string GuidePlaceType = "";
    [JsonAttrib] public string GuidePlaceDestination = "";
    [JsonAttrib] public string GuidePlaceSubDestination = "";
    /// <summary>
    /// Build drops values below 1 and the rest move up: 0, 5 becomes a single 5 at index 0. A
    /// value's index therefore need not be its place in the table.
    /// </summary>
    [JsonAttrib] [Column("Parameter1")] public List<int> Parameter1_List = [];
    [JsonAttrib] [Column("Parameter2")] public List<int> Parameter2_List = [];
    [JsonAttrib] public DateTime AlarmDateTime;
    [JsonAttrib] public bool DestinationTractionDataUseCheck;
    [JsonAttrib] public int Set_DestinationTractionID;
}

/// <summary>The alarms that open one after another.</summary>
public sealed class AlarmSequenceContainer : TableContainer
{
    [Rows("AlarmSequenceGroupOperationData")] public List<AlarmSequenceGroupOperationData> AlarmSequenceGroupOperation = [];
    [Rows("AlarmSequenceGroupData")] public List<AlarmSequenceGroupData> AlarmSequenceGroup = [];
    [Rows("AlarmSequenceStatusData")] public List<AlarmSequenceStatusData> AlarmSequenceStatus = [];
}

/// <summary>The buttons with which the lobby speaks of what is worth doing now. The server may replace rows, so nothing is looked up here.</summary>
public sealed class AlarmSequenceTable : BaseTable<string, AlarmSequenceGroupOperationData, AlarmSequenceContainer, AlarmSequenceTable>
{
    /// <summary>
    /// Empty rather than null before Build and after Release, so it can be looped over at any time.
    /// </summary>
    public List<AlarmSequenceGroupOperationData> AlarmSequenceGroupOperation { get; private set; } = [];
    public List<AlarmSequenceGroupData> AlarmSequenceGroup { get; private set; } = [];
    public List<AlarmSequenceStatusData> AlarmSequenceStatus { get; private set; } = [];

    /// <summary>
    /// Assigns new lists instead of clearing the old ones, so a caller that still holds an old list
    /// keeps its rows.
    /// </summary>
    public override void Release()
    {
        base.Release();
        (AlarmSequenceGroupOperation, AlarmSequenceGroup, AlarmSequenceStatus) = ([], [], []);
    }

    /// <summary>
    /// Takes over the container's own lists without copying, so later changes to them show in the
    /// table too. Unlike tables that call AddRows, it files no row under a key.
    /// </summary>
    protected override bool Build(StringBuilder message, AlarmSequenceContainer container, bool checkValidity)
    {
        // Nothing has a number below 1; tables fill their places so.
        foreach (var row in container.AlarmSequenceGroupOperation)
            foreach (var ids in new[] { row.SetAlarmSequenceGroupIDLeftList, row.SetAlarmSequenceGroupIDsTopRight1List, row.SetAlarmSequenceGroupIDsTopRight2List })
                ids.RemoveAll(id => id < 1);
        // A bare sum is no statement in C#, hence the discard; both removals still run.
        foreach (var row in container.AlarmSequenceStatus)
            _ = row.Parameter1_List.RemoveAll(id => id < 1) + row.Parameter2_List.RemoveAll(id => id < 1);
        (AlarmSequenceGroupOperation, AlarmSequenceGroup, AlarmSequenceStatus) = (container.AlarmSequenceGroupOperation, container.AlarmSequenceGroup, container.AlarmSequenceStatus);
        // Reports the rows of all three lists together: 2, 5 and 9 rows give 16.
        return Succeed(message, AlarmSequenceGroupOperation.Count + AlarmSequenceGroup.Count + AlarmSequenceStatus.Count);
    }
}
