namespace Rules.Fight.Ai;

public sealed partial class MatchBotData
{
    /// <summary>Of his level.</summary>
    public StatData Stats { get; private set; } = [];

    /// <summary>Trained in the gym.</summary>
    public StatData characterStats { get; private set; } = [];

    /// <summary>All that he wears, the gloves that show first.</summary>
    public List<GearItem> equippedSubGears { get; private set; } = [];

    public List<BaseSkillItem> skills { get; private set; } = [];

    /// <summary>
    /// Prepare puts the main preset in front. If that one yields no item the next moves up, and
    /// without any gear this is null.
    /// </summary>
    public GearItem? equippedGlove => equippedSubGears.FirstOrDefault();

    public EquppiedVIP equppiedVIP => new() { VIPID = Vipid, VIPLevel = VipLv };

    /// <summary>From the third place on, guards in places of their own.</summary>
    public List<GearSlotItem> gearSlotlist
    {
        get
        {
            // The type of the gear picks the counter, not its place in the list: glove, armour,
            // glove get GLOVE_SLOT1, ARMOR_SLOT1 and the slot after GLOVE_SLOT1.
            var (gloves, guards) = ((byte)GearSlotType.GLOVE_SLOT1, (byte)GearSlotType.ARMOR_SLOT1);
            return [.. equippedSubGears.Select(gear => new GearSlotItem
            {
                Character_id = CharacterID, GloveSn = gear.sn, MainSlot = gear == equippedGlove, SlotIdx = gear.GearType == GearItemType.ARMOR ? guards++ : gloves++,
            })];
        }
    }

    /// <summary>
    /// Slots count from 1, so the third skill gets 3. Ids are narrowed to short and must not exceed
    /// 32767.
    /// </summary>
    public List<SkillSlotItem> skillslotlist =>
        [.. skills.Select((skill, place) => new SkillSlotItem { Character_id = CharacterID, EquippedSkillId = (short)skill.Skill_ID, SlotIdx = (byte)(place + 1) })];

    /// <summary>
    /// An unknown set gives an empty list, and ids that the costume table lacks are left out.
    /// </summary>
    public List<InventoryItem> costumes => MatchBotTable.Instance.CostumeItems.Find(set => set.CostumeSetIdx == CostumeIdx) is { } set
        ? [.. set.Items.Where(id => CostumeItemTable.Instance.Exists(id)).Select(id => new InventoryItem { id = id })]
        : [];

    /// <summary>How he lives.</summary>
    public SuperRichSlot SuperRich
    {
        get
        {
            var slot = new SuperRichSlot();
            foreach (var id in new[] { SuperRich_House, SuperRich_Vehicle, SuperRich_Staff })
                if (SuperRichTable.Instance.GetSuperRichData(id) is { } row)
                    slot.SetItem(row);
            return slot;
        }
    }

    /// <summary>Works out what he wears and knows. The tables of gear and skills stand by then.</summary>
    internal void Prepare()
    {
        Stats = new(1);
        // The levels go to consecutive values from POWER_JAB on, so their order must be that of
        // StatType: ResistJab, the fourth, lands on POWER_JAB + 3.
        Set(Stats, StatType.POWER_JAB, [PowerJab, PowerHook, PowerUppercut, ResistJab, ResistHook, ResistUppercut, CombinationJab, CombinationHook, CombinationUppercut,
            CriticalJab, CriticalHook, CriticalUppercut, SpeedJab, SpeedHook, SpeedUppercut, Health, Recovery]);
        characterStats = new(1);
        Set(characterStats, StatType.POWER_JAB, [Tstat_PowerJab, Tstat_PowerHook, Tstat_PowerUppercut, Tstat_ResistJab, Tstat_ResistHook, Tstat_ResistUppercut,
            Tstat_CombinationJab, Tstat_CombinationHook, Tstat_CombinationUppercut]);
        // Training has no critical levels, so the run ends after the combinations and a new one
        // starts here.
        Set(characterStats, StatType.SPEED_JAB, [Tstat_SpeedJab, Tstat_SpeedHook, Tstat_SpeedUppercut, Tstat_Health, Tstat_Recovery]);
        Set(characterStats, StatType.SPEED_DOWN_JAB, [Tstat_SpeedDownJab, Tstat_SpeedDownHook, Tstat_SpeedDownUppercut, Tstat_CombinationDownJab,
            Tstat_CombinationDownHook, Tstat_CombinationDownUppercut]);
        // Presets that are unknown or give no item are dropped.
        equippedSubGears = [.. subGlovePresets.Prepend(GloveMainPresetId).Select(id => GearsPresetTable.Instance.Get(id)?.ToGloveItem()).OfType<GearItem>()];
        foreach (var gear in equippedSubGears)
            gear.ApplySponsor(CharacterID, equppiedVIP);
        skills = BaseSkillItem.MakeAll(_skillSet, _skillSetLevel);
    }

    /// <summary>Sets stats that follow each other in their enumeration.</summary>
    static void Set(StatData stats, StatType first, int[] levels)
    {
        for (var i = 0; i < levels.Length; i++)
            stats.UpdateStat(first + i, levels[i], 0);
    }
}
