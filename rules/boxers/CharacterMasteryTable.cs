namespace Rules.Boxers;

/// <summary>Who gets a mastery's buffs.</summary>
public enum eMasteryAbilityTarget
{
    Myself,
    Opponent,
}

/// <summary>Something that a boxer learns to do better than others.</summary>
public sealed class CharacterMasteryData
{
    public int CharacterMasteryId;
    public int CharacterID;
    public int MasteryLevel;
    public List<int> PublicSkillTriggerIdList = [];
    public List<int> PublicSkillOffTriggerIdList = [];
    public List<int> MasteryAblityIdList = [];
    public string MasteryIcon = "";
    public string MasteryName = "";
    public string MasteryDesc = "";
    public int MasteryMissionID;
    public string SkipPriceType = "";
    public int SkipLevelPrice;
    public string ChangePriceType = "";
    public int ChangeLevelPrice;
}

/// <summary>What a mastery does.</summary>
public sealed class CharacterMasteryAbilityData
{
    public int CharacterMasteryAbilityID;
    public eMasteryAbilityType MasteryAbilityType;
    public eMasteryAbilityTarget MasteryAbilityTarget;
    public List<int> SkillAbilityList = [];
    public int SkillAbilityLv;
}

/// <summary>What opens a mastery.</summary>
public sealed class CharacterMasteryMissionData
{
    public int MasteryMissionID;
    public int TargetCharacterID;
    public int PlayLogID;
    public PlayLogType MissionType;
    public int MissionSubCondition;
    public int MissionValue;
    public string MissionText = "";
}

/// <summary>What a boxer learns by fighting.</summary>
public sealed class CharacterMasteryContainer : TableContainer
{
    [Rows("CharacterMasteryData")] public List<CharacterMasteryData> CharacterMasteryDataList = [];
    [Rows("CharacterMasteryAbilityData")] public List<CharacterMasteryAbilityData> CharacterMasteryAbilityDataList = [];
    [Rows("CharacterMasteryMissionData")] public List<CharacterMasteryMissionData> CharacterMasteryMissionDataList = [];
}
