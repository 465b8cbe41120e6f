/*
 * Turns the rows of the skill data into a table that answers questions about skills, their
 * abilities by level, buffs, presets and clan unlocks. Build takes the lists from a
 * SkillContainer, fills one map for each kind of lookup and stops at the first fault it finds in
 * the data. The getters then only read these maps and lists, and mostly answer null or -1 for what
 * they don't know. Questions about stances go from the skill to its special row by way of
 * SpecialOf. Release empties the maps, which Build needs before it can fill them again.
 */
namespace Rules.Fight.Skills;

/// <summary>
/// Build keeps some of these lists as they are, without copying them, so the table and the
/// container then share them. Idle animations, effects, damages, specials and nested buffs survive
/// only as maps.
/// </summary>
public sealed class SkillContainer : TableContainer
{
    [Rows("SkillData")] public List<SkillItemData> Skills = [];
    [Rows("AbilityData")] public List<SkillAbilityItemData> SkillAbilities = [];
    [Rows("BuffData")] public List<BuffItemData> Buffs = [];
    [Rows("SkillPresetData")] public List<SkillPresetData> skillPresetDataList = [];
    [Rows("SlotData")] public List<SkillSlotItemData> Slots = [];
    [Rows("IdleAnimation")] public List<SkillIdleAnimationData> IdleAnimations = [];
    [Rows("EffectData")] public List<SkillEffectData> Effects = [];
    [Rows("DamageData")] public List<SkillDamageData> Damages = [];
    [Rows("SkillSpecialData")] public List<SkillSpecialItemData> Specials = [];
    [Rows("ClanSkillUnlock")] public List<ClanSkillUnlockData> ClanSkillUnlockList = [];
    [Rows("NestedBuffData")] public List<SkillNestedBuffData> NestedBuffDataList = [];
}

/// <summary>The skills, their abilities level by level, and the buffs that come of them.</summary>
public sealed class SkillTable : BaseTable<int, SkillItemData, SkillContainer, SkillTable>
{
    public const int ROOT_SLOTIDX = 0;
    /// <summary>
    /// SkillUtility.IsActiveSynergy looks in this slot for the stance that the other skills are
    /// measured against.
    /// </summary>
    public const int STANCE_SLOTIDX = 1;
    public const int DEFAULT_SLOTIDX = 2;
    public const int MAX_SLOT_COUNT = 4;
    public const int UN_EQUIPPED_SKILL_ID = -1;

    // Kinds of boxers that code asks for.
    public const string LUCKYPUNCH = "LUCKYPUNCH";
    public const string GROGGYHUNT = "GROGGYHUNT";
    public const string STAMANABURNING = "STAMANABURNING";
    public const string COUNTERMASTER = "COUNTERMASTER";

    /// <summary>
    /// Each list is sorted by level, the lowest first. GetAbilityMaxLevel relies on that order, as
    /// it reads only the last row.
    /// </summary>
    readonly Dictionary<int, List<SkillAbilityItemData>> _skillAbilityCache = [];
    readonly Dictionary<int, BuffItemData> _buffCache = [];
    readonly Dictionary<int, SkillIdleAnimationData> _skillIdleAnimationCache = [];
    readonly Dictionary<SkillAbilityType, SkillEffectData> _effectTable = [];
    readonly Dictionary<SkillAbilityType, SkillDamageData> damages = [];
    /// <summary>
    /// Keyed by the Type of the special row, which a skill names in its Skill_SpecialCharacter.
    /// </summary>
    readonly Dictionary<string, SkillSpecialItemData> specialTable = [];

    public List<SkillItemData> Skills { get; private set; } = [];
    public List<SkillAbilityItemData> SkillAbilities { get; private set; } = [];
    public List<BuffItemData> Buffs { get; private set; } = [];
    public List<SkillSlotItemData> Slots { get; private set; } = [];
    public List<SkillPresetData> SkillPresetList { get; private set; } = [];
    public List<ClanSkillUnlockData> ClanSkillUnlockList { get; private set; } = [];
    /// <summary>
    /// Filled and emptied in place, so whoever holds this map sees it change with Build and
    /// Release.
    /// </summary>
    public Dictionary<int, SkillNestedBuffData> NestedBuffData { get; } = [];

    /// <summary>The skills that players can use.</summary>
    public List<int> useSkillID { get; } = [];

    /// <summary>The preset of a boxer who defends while the player is away.</summary>
    public SkillPresetData? AbsensePreset { get; private set; }
    /// <summary>
    /// The first preset of the normal type that costs nothing. It may be null, as Build does not
    /// insist on it.
    /// </summary>
    public SkillPresetData? NormalPreset { get; private set; }

    public SkillItemData? GetSkillItemData(int skillId) => Get(skillId);

    public BuffItemData? GetBuffItemData(int buffId) => _buffCache.GetValueOrDefault(buffId);

    public SkillIdleAnimationData? GetIdleAnimationData(int skillId) => _skillIdleAnimationCache.GetValueOrDefault(skillId);

    public SkillEffectData? GetSkillEffect(SkillAbilityType abilityType) => _effectTable.GetValueOrDefault(abilityType);

    public SkillSpecialItemData? GetSpecialData(string code) => specialTable.GetValueOrDefault(code);

    public string? GetDamageDesc(SkillAbilityType abilityType) => damages.GetValueOrDefault(abilityType)?.Desc;

    /// <summary>The levels of an ability, the lowest first.</summary>
    public List<SkillAbilityItemData>? GetAbilityList(int abilityId) => _skillAbilityCache.GetValueOrDefault(abilityId);

    /// <summary>
    /// Searches the levels for an exact match, so the numbers may have gaps. Null means an unknown
    /// ability or a level without a row; SkillUtility.Steps and AbilitiesOf leave such nulls out.
    /// </summary>
    public SkillAbilityItemData? GetSkillAbilityItemData(int abilityId, int level) => GetAbilityList(abilityId)?.Find(row => row.Level == level);

    /// <summary>
    /// The last row holds the highest level because Build sorted the list, and a list exists only
    /// for an ability with at least one row. Unknown abilities give 0.
    /// </summary>
    public int GetAbilityMaxLevel(int abilityId) => Math.Max(0, GetAbilityList(abilityId)?[^1].Level ?? 0);

    /// <summary>Which of a skill's abilities it is, from 1 to 3; -1 for none.</summary>
    public int GetAbilityIndex(int skillId, int abilityId) =>
        Get(skillId) is { } skill && Array.IndexOf(skill.Abilities, abilityId) is >= 0 and var index ? index + 1 : -1;

    /// <summary>
    /// Indexes count from 1 and a miss is -1, so anything above 0 is a hit.
    /// </summary>
    public bool IsValidAbilityID(int skillId, int abilityId) => GetAbilityIndex(skillId, abilityId) > 0;

    /// <summary>
    /// A level equal to the clan's own counts as reached. Rows whose skill is unknown become null
    /// and drop out at OfType, and skills that are not clan skills are left out as well.
    /// </summary>
    public List<SkillItemData> GetUnlockClanSkillList(int clanLevel) =>
        [.. ClanSkillUnlockList.Where(row => row.UnlockClanLevel <= clanLevel).Select(row => Get(row.ClanSkillId)).OfType<SkillItemData>().Where(skill => skill.IsClanSkill())];

    /// <summary>
    /// Returns false and sets the level to -1 when no row names the skill. If several rows name it,
    /// the first one counts.
    /// </summary>
    public bool GetUnlockClanLevel(int skillId, out int clanUnlockLevel)
    {
        var row = ClanSkillUnlockList.Find(row => row.ClanSkillId == skillId);
        clanUnlockLevel = row?.UnlockClanLevel ?? -1;
        return row is not null;
    }

    /// <summary>Whether a skill goes well with a stance.</summary>
    public bool IsLinkType(int stanceId, int skillId) => Get(skillId) is { } skill && SpecialOf(stanceId)?.IsLinkType(skill) == true;

    /// <summary>Whether a stance is strong against a skill.</summary>
    public bool IsAdvantageType(int stanceId, int skillId) => Get(skillId) is { } skill && SpecialOf(stanceId)?.IsAdvantageType(skill) == true;

    /// <summary>The picture that marks a skill in its place while it suits the stance.</summary>
    public string? GetSynergyEffectName(int skillId) =>
        Get(skillId)?.Skill_Type == SkillType.STANCE ? SpecialOf(skillId)?.SynergyEffectStance : SpecialOf(skillId)?.SynergyEffectCommon;

    /// <summary>The same in the tree, where stances need no mark.</summary>
    public string? GetSynergyGuideName(int skillId) => Get(skillId)?.Skill_Type == SkillType.STANCE ? null : SpecialOf(skillId)?.SynergyGuideCommon;

    /// <summary>
    /// The lists of skills, abilities and buffs are replaced, not cleared, so a caller who still
    /// holds one keeps its rows. The maps are cleared in place; if their keys stayed, Index would
    /// report the same rows as duplicates in the next Build.
    /// </summary>
    public override void Release()
    {
        base.Release();
        (Skills, SkillAbilities, Buffs) = ([], [], []);
        _skillAbilityCache.Clear();
        _buffCache.Clear();
        _skillIdleAnimationCache.Clear();
        _effectTable.Clear();
        damages.Clear();
        specialTable.Clear();
        NestedBuffData.Clear();
        useSkillID.Clear();
    }

    /// <summary>
    /// Fills the lists first, then the maps, then what is derived from them. The checks read what
    /// earlier steps stored, so the order matters.
    /// </summary>
    protected override bool Build(StringBuilder message, SkillContainer container, bool checkValidity)
    {
        Skills = container.Skills;
        SkillAbilities = container.SkillAbilities;
        Buffs = container.Buffs;
        Slots = container.Slots;
        (SkillPresetList, ClanSkillUnlockList) = (container.skillPresetDataList, container.ClanSkillUnlockList);
        // Goes before the checks, since MissingAbility looks its ids up here. Two rows with the
        // same level are no error: both stay in the list, and GetSkillAbilityItemData finds the
        // one that came first in the data.
        foreach (var levels in SkillAbilities.GroupBy(row => row.Ability_ID))
            _skillAbilityCache[levels.Key] = [.. levels.OrderBy(row => row.Level)];

        // Each step returns null when all is well, so ?? goes on to the next and stops at the
        // first message. NoClanSkill stands last because it looks skills up, which needs Items to
        // be filled.
        var cause = Index(_buffCache, Buffs, row => row.BuffID, "Buff_ID:{0}")
            ?? Index(_skillIdleAnimationCache, container.IdleAnimations, row => row.Skill_ID, "Skill Animation ID:{0}")
            ?? MissingAbility()
            ?? Index(Items, Skills, row => row.Skill_ID, "Skill_ID:{0}")
            ?? Index(_effectTable, container.Effects, row => row.AbilityType, "Skill Effect:{0}")
            ?? Index(damages, container.Damages, row => row.AbilityType, "Skill Damage:{0}")
            ?? Index(specialTable, container.Specials, row => row.Type, "Skill Special:{0}")
            ?? Index(NestedBuffData, container.NestedBuffDataList, row => row.NestedID, "Nested Buff:{0}")
            ?? NoClanSkill();
        // Maps filled before the fault keep their rows, while the steps below, such as the list of
        // usable skills and the presets, are not reached.
        if (cause is not null)
            return Fail(message, cause);

        Buffs.ForEach(buff => buff.ResetInvalidStrings());
        container.Effects.ForEach(effect => effect.ResetInvalidStrings());
        // Skills without a valid category can still be found by id but are not offered as usable.
        useSkillID.AddRange(Skills.Where(skill => skill.Category != SkillCategoryType.INVALID).Select(skill => skill.Skill_ID));
        NormalPreset = SkillPresetList.Find(preset => preset is { PresetType: SkillPresetType.NORMAL, price: 0 });
        AbsensePreset = SkillPresetList.Find(preset => preset.PresetType == SkillPresetType.ABSENCE);
        // The preset for absent boxers is required, so a table without it fails even though all
        // its rows are indexed by now.
        return AbsensePreset is null ? Fail(message, "Can't find AbsensePreset Setting") : Succeed(message, Skills.Count);
    }

    /// <summary>
    /// Adds rows until a key comes up twice, then returns the message; the first row with that key
    /// stays in the map. A second buff 7, for example, gives "Buff_ID:7 is Duplicate!".
    /// </summary>
    static string? Index<TKey, TRow>(Dictionary<TKey, TRow> map, List<TRow> rows, Func<TRow, TKey> keyOf, string name)
        where TKey : notnull
    {
        foreach (var row in rows)
        {
            if (!map.TryAdd(keyOf(row), row))
                return $"{string.Format(CultureInfo.InvariantCulture, name, keyOf(row))} is Duplicate!";
        }

        return null;
    }

    /// <summary>A skill whose ability has no levels could be learned and would do nothing.</summary>
    string? MissingAbility() =>
        (from skill in Skills
         from ability in new[] { (slot: 1, ids: skill.listAbilityId_1), (slot: 2, ids: skill.listAbilityId_2), (slot: 3, ids: skill.listAbilityId_3) }
         from id in ability.ids
         where !_skillAbilityCache.ContainsKey(id)
         select $"Not Found Ability0{ability.slot}({id}), Skill ID : {skill.Skill_ID}").FirstOrDefault();

    /// <summary>
    /// An unknown skill gives null, which also differs from true, so a row that points to no skill
    /// is reported just like one that points to an ordinary skill.
    /// </summary>
    string? NoClanSkill() => ClanSkillUnlockList.Find(row => Get(row.ClanSkillId)?.IsClanSkill() != true) is { } row
        ? $"not ClanSkill!!!! skillID:{row.ClanSkillId}"
        : null;

    /// <summary>
    /// Two lookups in a row: the id leads to the skill, and the skill's Skill_SpecialCharacter to
    /// the special row. If either is missing the result is null, which IsLinkType and
    /// IsAdvantageType turn into false.
    /// </summary>
    SkillSpecialItemData? SpecialOf(int skillId) => Get(skillId) is { } skill ? GetSpecialData(skill.Skill_SpecialCharacter) : null;
}
