namespace Rules.Story;

/// <summary>What an opponent of the arcade asks for besides a victory.</summary>
public enum NpcMissionType
{
    Win, NoneEvade, NoneJab, NoneHook, NoneUppercut, NoneBlock, CleanKO, PerfectKO, NotBeClinch, NotBeDown, AppointRoundWin, AppointGradeWin,
    NpcTotalStatsIncrease, NpcGlovesLevel, FirstRound_S_GradeWin, JabHit, HookHit, UppercutHit, LastJab, LastHook, LastUppercut, HealthMaintainWin,
}

/// <summary>A mission, with its reward for the first time that it is done.</summary>
public sealed class NpcMissionData
{
    [Column("NpcMission_Idx")] public int NpcMissionID;
    [Column("Mission_Level")] public int MissionLevel;
    [Column("Mission_Type")] public NpcMissionType MissionType;

    /// <summary>A round, a count or a level, as the type says.</summary>
    [Column("Mission_TypeValue")] public int MissionValue;
    [Column("Reward_Type")] public string RewardType = "";
    [Column("Reward_Id")] public int RewardID;
    [Column("Reward_Value")] public int RewardValue;

    // Keys of the texts: the whole sentence, a short one, and the one that the match shows.
    [Column("Mission_String_Desc")] public string DescStringID = "";
    [Column("Mission_String_Summary")] public string SummaryStringID = "";
    [Column("Mission_String_InGame")] public string MissionInGameStringID = "";

    public RewardItem MissionReward => new() { TYPE = RewardType, ID = RewardID, VALUE = RewardValue };
}

/// <summary>What opponents of the arcade ask for besides a victory.</summary>
public sealed class NpcMissionContainer : TableContainer
{
    [Rows("NpcMission")] public List<NpcMissionData> items = [];
}

/// <summary>The missions by their numbers.</summary>
public sealed class NpcMissionTable : BaseTable<int, NpcMissionData, NpcMissionContainer, NpcMissionTable>
{
    public NpcMissionData? GetMissionData(int missionId) => Get(missionId);

    protected override bool Build(StringBuilder message, NpcMissionContainer container, bool checkValidity) =>
        container.items.Count == 0 ? Fail(message, "Mission Data is empty ") : AddRows(message, container.items, row => row.NpcMissionID);
}
