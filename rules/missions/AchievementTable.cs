namespace Rules.Missions;

/// <summary>Whether a reached goal waits for the player.</summary>
public enum AchievementSuccessType
{
    AUTO,
    MANUAL,
}

/// <summary>What kind of goal an achievement is.</summary>
public enum MissionType
{
    DailyMission,
    RepeatMission,
    ContinuousMission,
    Hide,
    LevelUpReward,
}

/// <summary>A goal, and what reaching it pays.</summary>
public sealed class AchievementData
{
    [Column("Achv_ID")] public int AchievementID;
    [Column("Achv_Type")] public AchievementType AchievementType;
    [Column("Title_StringID")] public string TitleStringID = "";
    [Column("Desc_StringID")] public string DescStringID = "";
    [Column("Achv_SubCondition")] public string SubCondition = "";
    [Column("Value")] public string AchievementValue = "";
    [Column("Success_State")] public AchievementSuccessType SuccessType;
    [Column("Reward_Package_ID")] public int reward_package_id;
    public bool ToMailPost;
    [Column("MissionType")] public MissionType missionType;
    public int MissionGroupID;
    [Column("UnLockID")] public int UnlockID;
    public int AlarmSequence;
    public int Tab;
    [Column("Desc_Mix")] public string Desc = "";
    public string Shortcut = "";
}

/// <summary>Items to collect.</summary>
public sealed class AchievementCollectData
{
    [Column("Collect_ID")] public int CollectionID;
    public List<int> CollectList = [];
}

/// <summary>A trophy of the case.</summary>
public sealed class TrophyData
{
    public int Tab;
    [Column("Resource_Trophy")] public string ResourceName = "";
    [Column("Name_Trophy")] public string Name = "";
    [Column("Desc_Trophy")] public string Desc = "";
    [Column("Animation_Trophy")] public string Animation = "";
}

/// <summary>The way to where a goal can be reached.</summary>
public sealed class TrophyAchvDestinationData
{
    public int Set_AchvID;
    public int Set_Destination;
}

/// <summary>The achievements.</summary>
public sealed class AchievementContainer : TableContainer
{
    [Rows("Achievements", "Achievement")] public List<AchievementData> items = [];
    [Rows("AchivCollectTable", "AchivCollect")] public List<AchievementCollectData> CollectionList = [];
    [Rows("TrophyList", "Trophy")] public List<TrophyData> TrophyList = [];
    [Rows("TrophyAchvDestinationData")] public List<TrophyAchvDestinationData> TrophyAchvDestinationDataList = [];
}
