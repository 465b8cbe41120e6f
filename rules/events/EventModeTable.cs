namespace Rules.Events;

/// <summary>What is fought for.</summary>
public enum EventModeType
{
    None = -1,
    EventModeMainTypeA = 1,
    EventModeMainTypeB,
    BossBattleMain,
}

/// <summary>An event: its stages, missions and offers.</summary>
public sealed class EventMode
{
    [Column("EventModeID")] public int EventMode_ID;
    [Column("EventModeType")] public EventModeType EventMode_Type;
    [Column("EventModeStageGroupID")] public int EventMode_StageGroup_ID;
    [Column("EventModeMissionGroupID")] public int EventMode_Mission_GroupID;
    [Column("TargetCRM_ProductID_1")] public int Target_Product_ID_1;
    [Column("TargetCRM_ProductIcon_1")] public string Target_Product_Icon_1 = "";
    [Column("TargetCRM_ProductDesc_1")] public string Target_Product_Desc_1 = "";
    [Column("TargetCRM_ProductID_2")] public int Target_ProductID_2;
    [Column("TargetCRM_ProductIcon_2")] public string Target_Product_Icon_2 = "";
    public string TargetCRM_ProductDesc_2 = "";
    [Column("TargetCRM_ProductID_3")] public int Target_ProductID_3;
    [Column("TargetCRM_ProductIcon_3")] public string Target_Product_Icon_3 = "";
    public string TargetCRM_ProductDesc_3 = "";
    [Column("EventModeRuleTitle")] public string EventMode_Rule_Title = "";
    [Column("EventModeRuleDesc")] public string EventMode_Rule_Desc = "";
    [Column("AllMissionCompleteReward")] public int AllMissionComplete_Reward;
    public string BackgroundName = "";
}

/// <summary>Who says that a mission is done.</summary>
public enum eMissionAuthority
{
    None = -1,

    /// <summary>The server, which counts matches.</summary>
    Unrelated,

    /// <summary>A won match that reached the target.</summary>
    Achieved,

    /// <summary>A won match that stayed below it, or at it.</summary>
    NotAchieved,

    /// <summary>The gifts of the stages that were won.</summary>
    CompleteVictory,
}

/// <summary>A mission of an event.</summary>
public sealed class EventModeMissionData
{
    /// <summary>The <see cref="ModeType"/> of bosses.</summary>
    public const string OfBosses = "BossBattle";

    [Column("EventModeMissionGroupID")] public int EventMode_Mission_GroupID;
    [Column("EventModeMissionID")] public int EventMode_Mission_ID;
    public string ModeType = "";
    [Column("EventModeMissionType")] public eMissionType EventMode_Mission_Type = eMissionType.None;
    [Column("EventModeMissionText")] public string EventMode_Mission_Text = "";

    /// <summary>The stage to which it belongs.</summary>
    [Column("EventModeMissionSubCondition")] public int EventMode_Mission_SubCondition;
    [Column("EventModeTargetValue")] public int EventMode_Target_Value;
    public eMissionAuthority EventModeMissionAuthority = eMissionAuthority.None;
    public int Reward_Package_ID;
    public eMissionAchievementType MissionAchievementType = eMissionAchievementType.None;
}

/// <summary>When and how an event is offered.</summary>
public sealed class EventModeList
{
    [Column("EventModeListIndex")] public int EventMode_List_Index;
    [Column("EventModeID")] public int EventMode_ID;
    [Column("EventModeTitleText")] public string EventMode_Title_Text = "";
    [Column("EventModeBasicTexture")] public string EventMode_Basic_Text = "";
    [Column("EventModeTextureURL")] public string EventMode_Texture_URL = "";
    [Column("EventModeShowState")] public bool EventMode_Show_State;
    [Column("EventModeOrderNo")] public int EventMode_OrderNo;
}

/// <summary>The event modes, their stages and missions.</summary>
public sealed class EventModeContainer : TableContainer
{
    [Rows("EventMode")] public List<EventMode> EventModeList = [];
    [Rows("EventModeMission")] public List<EventModeMissionData> EventModeMissionDataList = [];
    [Rows("EventModeList")] public List<EventModeList> EventModeDataList = [];
}

/// <summary>The event modes by their numbers, and their missions.</summary>
public sealed class EventModeTable : BaseTable<int, EventMode, EventModeContainer, EventModeTable>
{
    ILookup<int, EventModeMissionData> _groups = Array.Empty<EventModeMissionData>().ToLookup(mission => 0);

    public EventMode? GetEventModeData(int eventMode_id) => Get(eventMode_id);

    /// <summary>In their order; none for a group that does not exist.</summary>
    public IEnumerable<EventModeMissionData> GetEventModeMissionListByGroupID(int mission_group_id) => _groups[mission_group_id];

    public EventModeMissionData? GetEventModeMissionDataByEventModeMissionID(int eventModeMissionID) =>
        _groups.SelectMany(group => group).FirstOrDefault(mission => mission.EventMode_Mission_ID == eventModeMissionID);

    public override void Release()
    {
        base.Release();
        _groups = Array.Empty<EventModeMissionData>().ToLookup(mission => 0);
    }

    protected override bool Build(StringBuilder message, EventModeContainer container, bool checkValidity)
    {
        _groups = container.EventModeMissionDataList.ToLookup(mission => mission.EventMode_Mission_GroupID);
        return AddRows(message, container.EventModeList, row => row.EventMode_ID);
    }
}
