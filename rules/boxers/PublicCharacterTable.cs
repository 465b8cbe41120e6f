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

    List<BaseSkillItem>? _skills;

    public List<BaseSkillItem> skills => _skills ??= BaseSkillItem.MakeAll(SkillSet, SkillSet_Level);

    /// <summary>The main gloves first. What no row knows is left out.</summary>
    public List<GearItem> gears => [.. GearPrest_ID_List.Prepend(Glove_MainPrest_ID).Select(id => GearsPresetTable.Instance.Get((int)id)?.ToGloveItem()).OfType<GearItem>()];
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

/// <summary>The boxers by their numbers, and what they wear.</summary>
public sealed class PublicCharacterTable : BaseTable<int, PublicCharacterData, PublicCharacterContainer, PublicCharacterTable>
{
    readonly Dictionary<int, PublicCharacterCostumeSetData> costumeSets = [];

    public PublicCharacterData? GetPublicCharacterData(int id) => Get(id);

    public PublicCharacterCostumeSetData? GetCostumeSetData(int id) => costumeSets.GetValueOrDefault(id);

    /// <summary>All that he wears and that exists as an item, with his gloves.</summary>
    public List<InventoryItem> GetCostumeList(PublicCharacterData boxer) => GetCostumeSetData(boxer.CostumeSet_Index)?.GetCostumes(boxer.gears.FirstOrDefault()?.id ?? 0) ?? [];

    public override void Release()
    {
        base.Release();
        costumeSets.Clear();
    }

    protected override bool Build(StringBuilder message, PublicCharacterContainer container, bool checkValidity)
    {
        foreach (var set in container.CostumeSetDataList)
            if (!costumeSets.TryAdd(set.ID, set))
                return Fail(message, $"ID : {set.ID} CostumeSetData is Conflicts!");
        return AddRows(message, container.PublicCharacterDataList, row => row.ID);
    }
}
