namespace Rules.Boxers;

/// <summary>A boxer of the game's own whom everybody can meet.</summary>
public sealed class PublicCharacterData : TableBoxer
{
    public int ID;
    [Column("BotSkillSet")] public List<int> BotSkillSetList = [];
    public string BotSkillSetText = "";
    public string CountryCode = "";
    public string ProfileIMG = "";
    public List<int> CharacterMasteryIdList = [];
    [Column("Gears_BioGearItemID")] public List<int> BioGearIdList = [];
    [Column("BioGearLv")] public List<int> BioGearLvList = [];

    /// <summary>His chips, as far as each has a level; an item of 0 is none.</summary>
    public List<BioInfo> BioInfoList =>
    [
        .. BioGearIdList.Zip(BioGearLvList).Where(chip => chip.First > 0)
            .Select(chip => new BioInfo { item_id = chip.First, item_level = chip.Second, item_count = 1, equip_character_id = Character_ID }),
    ];
}

/// <summary>His clothes; an item of 0 is none.</summary>
public sealed class PublicCharacterCostumeSetData : CostumeSlots
{
    public int ID;
}

/// <summary>The boxers that are the same for everybody. Each feature has a file and a range of numbers of its own: content/tables/PublicCharacterTable.</summary>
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
    public List<InventoryItem> GetCostumeList(TableBoxer boxer) => GetCostumeSetData(boxer.CostumeSet_Index)?.GetCostumes(boxer.Gears.FirstOrDefault()?.id ?? 0) ?? [];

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
