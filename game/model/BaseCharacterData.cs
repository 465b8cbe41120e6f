namespace Game.Model;

/// <summary>One boxer of a player: what they wear, what they can do. Their id is the item id of their face.</summary>
public class BaseCharacterData
{
    const int SkillSlots = 4;

    StatData? _gymStatData;

    public BaseCharacterData(BasePlayerData? owner, PresetChacterInfo preset)
    {
        Owner = owner;
        PresetData = preset;
    }

    public int ID => PresetData.Character_id;
    public BasePlayerData? Owner { get; }
    public PresetChacterInfo PresetData { get; internal set; }

    public Dictionary<CostumeType, InventoryItem> EquippedCostumeDict { get; } = [];
    public Dictionary<MotionType, MotionSlotItem> EquippedPerformanceDict { get; } = [];

    /// <summary>A costume worn over the glove; below 1 for none.</summary>
    public int GLOVE_COSTUME_ITEM_ID { get; private set; }

    public SortedDictionary<GearSlotType, GearSlotItem> EquippedGearSlotDict { get; } = [];
    public SortedDictionary<GearSlotType, GearItem> EquippedGearItemDict { get; } = [];
    public GearItem? MainGlove => GetEquippedGearItem(GearSlotType.GLOVE_SLOT1);
    public OmegaSet? EquippedOmegaSet { get; private set; }
    public List<BioInfo> EquippedBioInfoList { get; set; } = [];
    public Dictionary<int, BaseSkillItem> OwnedSkillDict { get; } = [];
    public SortedDictionary<int, SkillSlotItem> EquippedSkillSlotDict { get; } = [];

    /// <summary>What the boxer trained in the gym.</summary>
    public StatData? GymStatData
    {
        get => _gymStatData;
        set
        {
            _gymStatData = value;
            Owner?.StatSystem.GetTable<GymStatTable>()?.SetLevel(ID, value);
        }
    }

    public IEnumerable<InventoryItem> GetEquippedCostumeInventoryItems() => EquippedCostumeDict.Values;

    public GearItem? GetEquippedGearItem(GearSlotType slot) => EquippedGearItemDict.GetValueOrDefault(slot);

    /// <summary>In the order of their places: the last pair may decide which mega punch he has.</summary>
    public List<GearItem> GetEquippedAllGearItemList() => [.. EquippedGearItemDict.OrderBy(static worn => worn.Key).Select(static worn => worn.Value)];

    public List<GearSlotItem> GetEquippedGearSlotList() =>
        [.. EquippedGearSlotDict.Values.Where(slot => slot.GloveSn != GearSlotItem.Empty)];

    public GearSlotItem? GetEquippedGearSlotFromSn(long sn) => EquippedGearSlotDict.Values.FirstOrDefault(slot => slot.GloveSn == sn);

    public bool IsEquippedGear(GearItem? gear) => gear != null && IsEquippedGear(gear.sn);

    public bool IsEquippedGear(long sn) => GetEquippedGearSlotFromSn(sn) != null;

    public bool IsEquippedGearWithItemId(int itemId) => EquippedGearItemDict.Values.Any(gear => gear.id == itemId);

    /// <summary>The main glove cannot be taken off.</summary>
    public bool IsMainGear(long sn) => EquippedGearSlotDict.GetValueOrDefault(GearSlotType.GLOVE_SLOT1)?.GloveSn == sn;

    /// <summary>Puts on the gear that a slot names. An unknown piece changes nothing.</summary>
    public void SetGear(GearSlotItem slot)
    {
        var place = (GearSlotType)slot.SlotIdx;
        if (slot.GloveSn == GearSlotItem.Empty)
            EquippedGearItemDict.Remove(place);
        else if (FindGear(slot.GloveSn) is { } gear)
            EquippedGearItemDict[place] = gear;
        else
            return;

        EquippedGearSlotDict[place] = slot;
    }

    internal void Wear(GearItem gear, GearSlotItem slot)
    {
        EquippedGearItemDict[(GearSlotType)slot.SlotIdx] = gear;
        EquippedGearSlotDict[(GearSlotType)slot.SlotIdx] = slot;
    }

    /// <summary>Whose badge he wears, and how well that sponsor knows him.</summary>
    public EquppiedVIP? Sponsor { get; private set; }

    /// <summary>What that sponsor does for him; none without a badge.</summary>
    public UserSponsorOption? EquippedSponsorOption => SponsorManager.GetUserSponsorOption(Sponsor);

    /// <summary>Lets the sponsor lift the gear of their brand, and nobody any other.</summary>
    public void ApplySponsor(EquppiedVIP? sponsor)
    {
        Sponsor = sponsor;
        foreach (var gear in EquippedGearItemDict.Values)
            gear.ApplySponsor(ID, sponsor);
    }

    public void SetOmegaSet(PresetChacterInfo? preset) => EquippedOmegaSet = preset is { omega_set_id: not 0 }
        ? new OmegaSet { set_id = preset.omega_set_id, rarity = preset.omega_rarity }
        : null;

    public bool IsEqupppedVip(int vipId) => PresetData.equip_vipid == vipId;

    public bool IsEquippedOmega(int setId) => EquippedOmegaSet?.set_id == setId;

    /// <summary>Takes the motions worn; without any the boxer shows their own.</summary>
    public void InitPerformance(IReadOnlyDictionary<MotionType, MotionSlotItem>? slots)
    {
        EquippedPerformanceDict.Clear();
        GLOVE_COSTUME_ITEM_ID = 0;
        foreach (var (type, slot) in (slots ?? new Dictionary<MotionType, MotionSlotItem>()).Where(entry => entry.Value.itemId >= 1))
        {
            EquippedPerformanceDict[type] = slot;
            if (type == MotionType.GLOVE_COSTUME)
                GLOVE_COSTUME_ITEM_ID = (int)slot.itemId;
        }
    }

    public MotionSlotItem? GetEquippedPerformanceItem(MotionType type) => EquippedPerformanceDict.GetValueOrDefault(type);

    public int GetEquippedPerformanceItemID(MotionType type) => (int)(GetEquippedPerformanceItem(type)?.itemId ?? 0);

    public BaseSkillItem? GetOwnedSkill(int id) => OwnedSkillDict.GetValueOrDefault(id);

    public bool IsEquippedSkill(int id) => GetEquippedSkillSlots().Exists(slot => slot.EquippedSkillId == id);

    public SkillSlotItem? GetEquippedSkillSlot(int slot) => EquippedSkillSlotDict.GetValueOrDefault(slot);

    public List<SkillSlotItem> GetEquippedSkillSlots() =>
        [.. EquippedSkillSlotDict.Where(entry => entry.Key is >= 1 and <= SkillSlots).Select(entry => entry.Value)];

    public BaseSkillItem? GetEquippedSkill(int slot) => GetEquippedSkillSlot(slot) is { } held ? GetOwnedSkill(held.EquippedSkillId) : null;

    public List<BaseSkillItem> GetEquippedSkills() =>
        [.. GetEquippedSkillSlots().Select(slot => GetOwnedSkill(slot.EquippedSkillId)).OfType<BaseSkillItem>()];

    /// <summary>Those in the slots, and what follows on another skill: that needs no slot.</summary>
    public List<BaseSkillItem> GetFightSkills() =>
        [.. GetEquippedSkills().Union(OwnedSkillDict.Values.Where(skill => skill.data is { Skill_Type: SkillType.ACQUIRE }))];

    /// <summary>Puts a skill into a slot. A skill that the boxer lacks changes nothing.</summary>
    public void SetEquippedSkillSlot(SkillSlotItem? slot)
    {
        if (slot != null && (slot.EquippedSkillId == SkillSlotItem.Empty || OwnedSkillDict.ContainsKey(slot.EquippedSkillId)))
            EquippedSkillSlotDict[slot.SlotIdx] = slot;
    }

    /// <summary>The piece with a serial, among what the boxer's owner has.</summary>
    protected virtual GearItem? FindGear(long sn) => Owner?.FindGear(sn);
}
