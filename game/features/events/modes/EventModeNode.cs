/*
 * Gives event modes and bosses the same shape, so that the code above them need not ask from which
 * table they came. Both public constructors hand their ids to the private one, which loads the
 * stages, and then fill in the texts and scene names that their row has. What a row lacks keeps
 * its empty or zero default.
 */
namespace Game.Features.Events.Modes;

/// <summary>What an event mode is, whenever it runs: its rule and its stages.</summary>
public sealed class EventModeNode
{
    public EventModeNode(EventMode row) : this(row.EventMode_ID, row.EventMode_Type, row.EventMode_StageGroup_ID, row.EventMode_Mission_GroupID, row.AllMissionComplete_Reward)
    {
        (EVENT_MODE_RULE_TITLE, EVENT_MODE_RULE_DESC, BACKGROUND_SCENE_NAME) = (row.EventMode_Rule_Title, row.EventMode_Rule_Desc, row.BackgroundName);
        TargetProductID = row.Target_Product_ID_1;
    }

    /// <summary>
    /// The boss's ID is also the id of his stage group: boss 7 gets the stages listed under group
    /// 7.
    /// </summary>
    public EventModeNode(BossBattleListData boss) : this(boss.ID, EventModeType.BossBattleMain, boss.ID, boss.EventMode_Mission_GroupID, boss.AllMissionComplete_Reward_PackageID) =>
        (PANEL_BACKGROUND_SCENE_NAME, BACKGROUND_SCENE_NAME) = (boss.SelctBossPanelBackGround, boss.BackGroundName);

    EventModeNode(int id, EventModeType type, int stages, int missions, int reward)
    {
        (EventModeID, ModeType, StageGroupID, MissionGroupID, AllMissionCompleteRewardID) = (id, type, stages, missions, reward);
        // Makes new stage objects for each node, so the boxers that a stage keeps after building
        // them belong to this node alone.
        StageGroupList = EventModeCharacterDataTable.Instance.GetEventMode_StageGroupList(stages).ConvertAll(row => new EventModeStageGroup(row));
    }

    public int EventModeID { get; }

    public EventModeType ModeType { get; }

    public int StageGroupID { get; }

    public int MissionGroupID { get; }

    public int AllMissionCompleteRewardID { get; }

    /// <summary>An offer that goes with it; 0 for none.</summary>
    public int TargetProductID { get; }

    public string EVENT_MODE_RULE_TITLE { get; } = "";

    public string EVENT_MODE_RULE_DESC { get; } = "";

    public string BACKGROUND_SCENE_NAME { get; } = "";

    /// <summary>Of the screen on which one chooses a boss.</summary>
    public string PANEL_BACKGROUND_SCENE_NAME { get; } = "";

    /// <summary>By their numbers.</summary>
    public List<EventModeStageGroup> StageGroupList { get; }

    /// <summary>
    /// Compares the stage's own number, not its place in the list. Gives null when no stage has
    /// that number.
    /// </summary>
    public EventModeStageGroup? FindStage(int number) => StageGroupList.Find(stage => stage.Index == number);
}
