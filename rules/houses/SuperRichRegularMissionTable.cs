namespace Rules.Houses;

/// <summary>What a mission counts.</summary>
public enum eRegularMissionCondition
{
    PlayGame,
    BoxOpen,
    StatpointGet,
    GetGearItem,
    GearGradeUp,
    GearLevelUp,
    GearOptionChange,
    StaffHire,
    SkillTraining,
    GYMTraining,
    Shop,
    RotationShopReset,
    GearChange,
    CharacterChange,
    AdPlay,
    GearSell,
    GearDismantle,
    EventModeMission,
    PotentialMission,
    ClanDonate,
    FriendsReward,
    SkillChange,
    SkillReset,
    ProfilePictureChange,
    ProfileQuoteChange,
}

/// <summary>A mission of the staff, and what it pays, also while an event runs.</summary>
public abstract class SuperRichRegularMission
{
    public int ID;
    public int SuperRichID;
    public int MissionTypeID;
    public int SuperRichStaffRank;
    public int Tier;
    public string Mission_Desc = "";
    public string Image = "";
    public eRegularMissionCondition RegularMissionCondition;
    public int RegularMissionParam;
    public int RegularMissionValue;
    public int RegularMissionRewardID;
    public int EventMissionRewardID;
}

/// <summary>A mission for a day.</summary>
public sealed class SuperRichDailyRegularMission : SuperRichRegularMission
{
    public int Rarity;
    public int Rate;
}

/// <summary>A mission for a week.</summary>
public sealed class SuperRichWeeklyRegularMission : SuperRichRegularMission
{
    public int Order;
}

/// <summary>The way to where a mission can be done.</summary>
public sealed class SuperRichRegularMissionShortCutData
{
    public string RegularMissionType = "";
    public int RegularMissionParam;
    public int DestinationTractionID;
}

/// <summary>What other missions cost.</summary>
public sealed class SuperRichRegularMissionRotateData
{
    public int Tier;
    public string ItemType = "";
    public int ItemValue;
}

/// <summary>The regular missions of rich boxers.</summary>
public sealed class SuperRichRegularMissionContainer : TableContainer
{
    [Rows("DailyRegularMission")] public List<SuperRichDailyRegularMission> dailyMissions = [];
    [Rows("WeeklyRegularMission")] public List<SuperRichWeeklyRegularMission> weeklyMissions = [];
    [Rows("RegularMissionShortCutData")] public List<SuperRichRegularMissionShortCutData> shortCuts = [];
    [Rows("RegularMissionRotateData")] public List<SuperRichRegularMissionRotateData> rotateDats = [];
}
