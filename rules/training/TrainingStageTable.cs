namespace Rules.Training;

/// <summary>Who a boxer of a lesson is.</summary>
public enum TrainingStageLoadType
{
    RepPC_PublicCharacter,
    Current_RepPC,
    PublicCharacter,
    RepPC_PublicCharacter_OnlyCostume,
}

/// <summary>What a lesson asks for.</summary>
public enum TrainingStageMissionType
{
    AttackCounter_Hook_Upper,
    Attack_Hook_Upper,
    EvasiveAttack_Evade,
    TimeAttack_Jab,
    TimeAttack_Hook,
    TimeAttack_Upper,
    Attack_Evade,
}

/// <summary>A lesson in the ring.</summary>
public sealed class TrainingStageListData
{
    public int StageID;
    public bool IsShow;
    public int Order;
    [Column("Btn_NameString")] public string BtnNameString = "";
    [Column("Btn_IMG")] public string BtnIMG = "";
    [Column("Set_SceneName")] public string SceneName = "";
}

/// <summary>A part of a lesson.</summary>
public sealed class TrainingStagePhaseData
{
    [Column("Set_StageID")] public int SetStageID;
    public int PhaseNum;
    [Column("Start_StorytellingID")] public int StartStorytellingID;
    [Column("Fail_StorytellingID")] public int FailStorytellingID;
    [Column("Mission_Type")] public TrainingStageMissionType MissionType;

    // How often, or within how many seconds.
    [Column("Mission_CompValue")] public List<int> MissionCompValueList = [];
    [Column("Mission_DescString")] public string MissionDescString = "";

    // Buttons of input.yaml whose keys stand beside the task.
    [Column("Button_List")] public List<string> ButtonList = [];
    [Column("PC_LoadType")] public TrainingStageLoadType PCLoadTypePC;
    [Column("PC_PublicCharacterID")] public int PCPublicCharacterID;
    [Column("NPC_LoadType")] public TrainingStageLoadType NPCLoadTypePC;
    [Column("NPC_PublicCharacterID")] public int NPCPublicCharacterID;
    public int NPC_AI;
    [Column("PC_Buff_List")] public List<int> PC_Buff_Value_List = [];
    [Column("NPC_Buff_List")] public List<int> NPC_Buff_Value_List = [];
}

/// <summary>How the partner fights, in percent and weights.</summary>
public sealed class TrainingStageAI
{
    public int AI_ID;
    public int Evade_ID;
    public int AtkSide;
    public int AtkRate_Jab;
    public int AtkRate_Hook;
    public int AtkRate_Upper;
    public int BlockRate;
    public int Block_Max_Time;
}

/// <summary>The stages of the training ground.</summary>
public sealed class TrainingStageContainer : TableContainer
{
    [Rows("TrainingStageList")] public List<TrainingStageListData> TrainingStageListDataList = [];
    [Rows("TrainingStagePhaseData")] public List<TrainingStagePhaseData> TrainingStagePhaseDataList = [];
    [Rows("TrainingStageAIData")] public List<TrainingStageAI> TrainingStageAIDataList = [];
}

/// <summary>The stages, their phases in order, and how the partners fight.</summary>
public sealed class TrainingStageTable : BaseTable<int, TrainingStageListData, TrainingStageContainer, TrainingStageTable>
{
    ILookup<int, TrainingStagePhaseData> phases = Enumerable.Empty<TrainingStagePhaseData>().ToLookup(row => 0);
    Dictionary<int, TrainingStageAI> minds = [];

    public List<TrainingStageListData> GetTrainingStageListDataAll() => [.. Items.Values];

    public List<TrainingStagePhaseData> GetTrainingStagePhaseDataList(int stageID) => [.. phases[stageID]];

    public List<TrainingStageAI> GetTrainingStageAIList() => [.. minds.Values];

    protected override bool Build(StringBuilder message, TrainingStageContainer container, bool checkValidity)
    {
        phases = container.TrainingStagePhaseDataList.ToLookup(row => row.SetStageID);
        minds = container.TrainingStageAIDataList.ToDictionary(row => row.AI_ID);
        return AddRows(message, container.TrainingStageListDataList, row => row.StageID);
    }
}
