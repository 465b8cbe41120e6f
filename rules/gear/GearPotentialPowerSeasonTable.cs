namespace Rules.Gear;

/// <summary>What finishing so many missions of a group pays.</summary>
public sealed class GearSeasonAchievementMissionData
{
    public int GearSeasonMissionGroupID;
    public int GearPotentialPowerGroupID;
    public int GearSeasonID;
    public int Order;
    public int Reward_Achievement_Count;
    public int Reward_Package_ID;
}

/// <summary>A mission of a season.</summary>
public sealed class GearSeasonMissionData
{
    public int GearSeasonMissionGroupID;
    public int Order;
    public eGearPotentialSeasonMissionType SeasonMissionType;
    public int SeasonMissionTypeSubCondition;
    public int SeasonMissionTargetValue;
    public string SeasonMissionText = "";
    public int MissionCompensation;
}

/// <summary>The seasons of hidden power.</summary>
public sealed class GearPotentialPowerSeasonContainer : TableContainer
{
    [Rows("GearSeasonAchievementMissionData")] public List<GearSeasonAchievementMissionData> items = [];
    [Rows("GearSeasonMissionData")] public List<GearSeasonMissionData> missionData = [];
}
