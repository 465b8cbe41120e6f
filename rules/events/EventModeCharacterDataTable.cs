namespace Rules.Events;

/// <summary>Who may fight a stage.</summary>
public enum eFightConditionType
{
    None = -1,
    UnderGearRarity = 1,
    OverGearRarity,
    TargetGearRarity,
    TargetCharacterID,
}

/// <summary>A boxer of an event.</summary>
public sealed class EventMode_CharacterDataInfo : StatLevels
{
    [Column("EventModeCharacterDataID")] public int EventMode_CharacterDataID;
    public string Name = "";
    [Column("Glove_MainPreset_ID")] public int Glove_MainPrest_ID;
    [Column("Gears_Preset_ID_List")] public List<long> GearPrest_ID_List = [];
    [Column("VIPID")] public int VIP_ID;
    public int VipLv;
    [Column("OmegaSetID")] public int OmegaSet_ID;
    [Column("OmegaSetRarity")] public int OmegaSet_Rarity;
    public List<int> SkillSet = [];
    [Column("SkillSetLv")] public List<int> SkillSet_Level = [];
    [Column("CostumeSetIdx")] public int CostumeSet_Index;
    public string ProfileData_Message = "";
    [Column("CharacterID")] public int Character_ID;
    [Column("AiDataID")] public int AI_Data_ID;
    [Column("IdleAnimation")] public string Idle_Animation = "";
    [Column("SelectedAnimation")] public string Selected_Animation = "";
    public List<int> PotentialPowerOptionGroupIdList = [];
}

/// <summary>His clothes; an item of 0 is none.</summary>
public sealed class EventMode_CostumeSetInfo : CostumeSlots
{
    [Column("CostumeSetIdx")] public int CostumeSet_Index;
}

/// <summary>What a victory on a stage pays.</summary>
public sealed class EventMode_WinningRewardInfo
{
    [Column("TargetEventModeStageGroupID")] public int Stage_GroupID;
    [Column("TargetEventModeStageNumberInGroup")] public int StageNumber_InGroup;
    [Column("WinningCondition")] public int Winning_Condition;
    [Column("RewardPackageID")] public int Reward_PackageID;
    [Column("WinningRewardIndex")] public int EventMode_Winning_RewardIdx;
}

/// <summary>A stage: who meets whom, and who may try it.</summary>
public sealed class EventMode_StageGroupInfo
{
    [Column("EventModeStageGroupID")] public int EventMode_NpcDataGroup_ID;
    [Column("EventModeStageNumberInGroup")] public int EventMode_StageNum_InGroup;
    [Column("EventModeNpcData")] public int EventMode_NpcData;
    public int TargetPcData;
    public eFightConditionType FightCondition;
    public int FightConditionValue;
    public int SkipLevelPriceValue;
}

/// <summary>The boxers of event modes.</summary>
public sealed class EventModeCharacterDataContainer : TableContainer
{
    [Rows("EventModeCharacterData")] public List<EventMode_CharacterDataInfo> EventMode_CharacterDataInfo_List = [];
    [Rows("EventModeCostumeSet")] public List<EventMode_CostumeSetInfo> EventMode_CostumeSet_Info_List = [];
    [Rows("EventModeWinningReward")] public List<EventMode_WinningRewardInfo> EventMode_WinningReward_Info_List = [];
    [Rows("EventModeStageGroupInfo")] public List<EventMode_StageGroupInfo> EventMode_NpcGroupInfo_List = [];
}
