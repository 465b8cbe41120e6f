namespace Rules.Boxers;

/// <summary>A boxer of the game's own: stats, gear, skills, clothes and mind.</summary>
public sealed class PublicCharacterData : StatLevels
{
    public int ID;
    public string Name = "";
    [Column("Glove_MainPreset_ID")] public int Glove_MainPrest_ID;
    [Column("Gears_Preset_ID_List")] public List<long> GearPrest_ID_List = [];
    [Column("VIPID")] public int VIP_ID;
    public int VipLv;
    [Column("OmegaSetID")] public int OmegaSet_ID;
    [Column("OmegaSetRarity")] public int OmegaSet_Rarity;

    // One skill for each slot, 0 for an empty one, and three levels for each skill.
    public List<int> SkillSet = [];
    [Column("SkillSetLv")] public List<int> SkillSet_Level = [];
    [Column("CostumeSetIdx")] public int CostumeSet_Index;
    public string ProfileData_Message = "";
    [Column("CharacterID")] public int Character_ID;
    [Column("AiDataID")] public int AI_Data_ID;
    [Column("IdleAnimation")] public string Idle_Animation = "";
    [Column("SelectedAnimation")] public string Selected_Animation = "";
    public List<int> PotentialPowerOptionGroupIdList = [];
    [Column("BotSkillSet")] public List<int> BotSkillSetList = [];
    public string BotSkillSetText = "";
    public string CountryCode = "";
    public string ProfileIMG = "";
    public List<int> CharacterMasteryIdList = [];
    [Column("Gears_BioGearItemID")] public List<int> BioGearIdList = [];
    [Column("BioGearLv")] public List<int> BioGearLvList = [];
}

/// <summary>His clothes; an item of 0 is none.</summary>
public sealed class PublicCharacterCostumeSetData : CostumeSlots
{
    public int ID;
}

/// <summary>The boxers that are the same for everybody.</summary>
public sealed class PublicCharacterContainer : TableContainer
{
    [Rows("PublicCharacterData")] public List<PublicCharacterData> PublicCharacterDataList = [];
    [Rows("CostumeSetData")] public List<PublicCharacterCostumeSetData> CostumeSetDataList = [];
}
