namespace Rules.Story;

/// <summary>What a side story is about.</summary>
public enum eSubStoryModeType
{
    Character,
    Gear,
    Length,
}

/// <summary>Whether players see it.</summary>
public enum eShowState
{
    Open,
    Coming,
    Hide,
}

/// <summary>How hard it is.</summary>
public enum eDifficulty
{
    Normal,
    Hard,
}

/// <summary>With whom the player fights.</summary>
public enum eRuleType
{
    None = -1,
    FixedAll,
    FixedCharacter,
}

/// <summary>A side story.</summary>
public sealed class SubStoryModeData
{
    [Column("SubStoryModeID")] public int ID;
    public eSubStoryModeType Type;
    public eShowState ShowState;
    public List<int> StageGroupID = [];
    public string Name = "";
    public string Image = "";
    public string Image_URL = "";
    public int Unlock_AchvID;
    public string UnlockDesc = "";
}

/// <summary>A chapter.</summary>
public sealed class SubStoryStageGroupData
{
    [Column("StageGroupID")] public int ID;
    public eShowState ShowState;
    public eDifficulty Difficulty;
    public List<int> SubStoryStageID = [];
    public int TotalStageMissionPointID;
    public string Title = "";
    public string SubTitle = "";
    public string Image = "";
    [Column("IsOmegaStory")] public string IsOmegaStoryText = "";
    public int Unlock_AchvID;
    public string UnlockDesc = "";
    public string RuleDesc = "";
}

/// <summary>A fight of the story.</summary>
public sealed class SubStoryStageData
{
    [Column("SubStoryStageID")] public int ID;
    public List<int> StageMissionID = [];
    public int OpenStageMissionID;
    public int PlayerCharacterID;
    public int OpponentCharacterID;
    public eRuleType RuleType;
    public int RuleValue;
    public string Title = "";
    public int StoryTellingEnterID;
    public int StoryTellingClearID;
    public string BackgroundName = "";
}

/// <summary>What earns a star.</summary>
public sealed class StageMissionData
{
    [Column("StageMissionID")] public int ID;
    public eMissionType MissionType;
    public string MissionText = "";
    public int MissionSubCondition;
    public int TargetValue;

    public enum eMissionType
    {
        VictoryWithinRound,
        VictoryWithinDown,
        WinningHPRate,
        WinningUseMegaPunch,
        WinningEvadeAllMegaPunch,
        WinningUseMegaPunchAttack,
        WinningNotUseMegaPunch,
        WinningWithoutStun,
        WinningUseTargetBuff,
        WinningUseTargetDebuff,
    }
}

/// <summary>What so many stars of a chapter pay.</summary>
public sealed class TotalStageMissionPointData
{
    [Column("TotalStageMissionPointID")] public int ID;
    public int MissionPointCount;
    public int Reward_PackageID;
}

/// <summary>The side stories and their opponents.</summary>
public sealed class SubStoryModeContainer : TableContainer
{
    [Rows("SubStoryModeData")] public List<SubStoryModeData> SubStoryMode_Data_List = [];
    [Rows("SubStoryStageGroupData")] public List<SubStoryStageGroupData> SubStory_StageGroupData_List = [];
    [Rows("SubStoryStageData")] public List<SubStoryStageData> SubStory_StageData_List = [];
    [Rows("StageMissionData")] public List<StageMissionData> StageMission_Data_List = [];
    [Rows("TotalStageMissionPointData")] public List<TotalStageMissionPointData> Total_StageMissionPoint_Data_List = [];
}
