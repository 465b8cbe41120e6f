/*
 * Holds the super combos and reads their strengths by the level of the gear. Build cleans the
 * lists of each row with DropZeros before it stores the row under its id, and fails at the first
 * id that comes up twice. The getters of a row all go through AtLevel, which counts levels from 1
 * and gives 0 where a list has no value. Since DropZeros shifts values, the getters give their
 * final answers only after Build.
 */
namespace Rules.Fight.Skills;

/// <summary>
/// A chain of commands that lets a boxer throw a chain of attacks. Each list holds a value for every level of the gear that brings
/// the combo. Types of attacks are those of <see cref="SkillAttackType"/>.
/// </summary>
public sealed class SuperComboSkillData
{
    [Column("SuperComboSkill_ID")] public int SuperComboSkillID;
    public List<eSuperComboSkillCommandType> SuperComboSkillCommandList = [];

    public int PowerStatType;
    /// <summary>
    /// One value for each gear level, the first for level 1. DropZeros takes out values of 0 or
    /// less, so positions in the source data and gear levels can differ.
    /// </summary>
    [Column("PowerStatValueList")] public List<int> PowerStatLevelValueList = [];
    [Column("DamageIncrease_Type")] public int DamageIncreaseType;
    [Column("DamageIncrease_ValueList")] public List<float> DamageIncreaseLevelValueList = [];
    public int CriticalRateType;
    [Column("CriticalRateValueList")] public List<float> CriticalRateLevelValueList = [];
    public int CriticalDamageType;
    [Column("CriticalDamageValueList")] public List<float> CriticalDamageLevelValueList = [];
    public int DefenseDecreaseType;
    [Column("DefenseDecreaseValueList")] public List<float> DefenseDecreaseLevelValueList = [];

    [Column("SuperComboSkillAblityTrigger")] public eSuperComboSkillAblityTrigger SkillAbilityTriggerType;
    [Column("SuperComboSkillAblityTarget")] public eSuperComboSkillAbilityTarget SkillAbilityTarget;
    [Column("SuperComboSkillAblityType")] public eSuperComboSkillAbilityType SkillAbilityType;
    [Column("SuperComboSkillAbilityList")] public List<int> SuperComboSkillAbilityIDList = [];

    /// <summary>Seconds.</summary>
    [Column("SuperComboSkillCooldown")] public List<float> SuperComboSkillCooldownTimeList = [];
    [Column("AttacksID_List")] public List<string> AttackAttributesIDKey_List = [];

    [Column("BuffTrigger")] public eBuffTriggerType BuffTriggerType;
    /// <summary>
    /// DropZeros leaves this list alone, so a chance of 0 keeps its place and its level.
    /// </summary>
    [Column("ActiveBuffChance")] public List<float> ActiveBuffChanceRateList = [];
    public int BuffID;

    public string SuperComboSkillName = "";
    public string SuperComboSkillDesc = "";
    [Column("SuperComboSkill_Icon")] public string SuperComboSkillIconName = "";

    /// <summary>
    /// Level 1 reads the first value. A level below 1 or beyond the end of the list gives 0, not an
    /// error.
    /// </summary>
    public int GetSuperComboPowerStatValue(int superComboGearLevel) => AtLevel(PowerStatLevelValueList, superComboGearLevel);

    public float GetSuperComboDamageIncreaseValue(int superComboGearLevel) => AtLevel(DamageIncreaseLevelValueList, superComboGearLevel);

    public float GetSuperComboCriticalRateValue(int superComboGearLevel) => AtLevel(CriticalRateLevelValueList, superComboGearLevel);

    public float GetSuperComboCriticalDamageValue(int superComboGearLevel) => AtLevel(CriticalDamageLevelValueList, superComboGearLevel);

    public float GetSuperComboDefenseDecreaseValue(int superComboGearLevel) => AtLevel(DefenseDecreaseLevelValueList, superComboGearLevel);

    public float GetActiveBuffChance(int superComboGearLevel) => AtLevel(ActiveBuffChanceRateList, superComboGearLevel);

    /// <summary>
    /// The cooldowns keep their zeros, so a level always matches its position in the data. A result
    /// of 0 can thus be a real entry or a missing one.
    /// </summary>
    public float GetSkillCoolTime(int superComboGearLevel) => AtLevel(SuperComboSkillCooldownTimeList, superComboGearLevel);

    /// <summary>The lists of strengths hold no zeros: what stands behind one moves up.</summary>
    internal void DropZeros()
    {
        // Negative values go too. From [0, 5, 0, 8] remains [5, 8], so level 1 gives 5, level 2
        // gives 8 and level 3 gives 0.
        PowerStatLevelValueList.RemoveAll(value => value <= 0);
        foreach (var list in new[] { DamageIncreaseLevelValueList, CriticalRateLevelValueList, CriticalDamageLevelValueList, DefenseDecreaseLevelValueList })
            list.RemoveAll(value => value <= 0);
    }

    /// <summary>
    /// Level 2 of [5, 8] reads index 1 and gives 8. Level 0 becomes index -1, for which
    /// ElementAtOrDefault returns the default of the type instead of throwing.
    /// </summary>
    static T? AtLevel<T>(List<T> values, int level) => values.ElementAtOrDefault(level - 1);
}

public sealed class SuperComboSkillContainer : TableContainer
{
    [Rows("SuperComboSkillData")] public List<SuperComboSkillData> SuperComboSkillDataList = [];
}

/// <summary>The super combos by their ids.</summary>
public sealed class SuperComboSkillTable : BaseTable<int, SuperComboSkillData, SuperComboSkillContainer, SuperComboSkillTable>
{
    /// <summary>
    /// A read-only view of the table's own map, not a copy, so it shows whatever Items holds at the
    /// moment.
    /// </summary>
    public IReadOnlyDictionary<int, SuperComboSkillData> SuperComboSkillDataDictionary => Items;

    public SuperComboSkillData? GetSuperComboSkillData(int superComboSkillID) => Get(superComboSkillID);

    /// <summary>
    /// Stops at the first duplicate id. The rows before it are already in Items and stay there when
    /// the build fails.
    /// </summary>
    protected override bool Build(StringBuilder message, SuperComboSkillContainer container, bool checkValidity)
    {
        foreach (var row in container.SuperComboSkillDataList)
        {
            // Changes the lists of the row itself, which the container still holds. Doing it again
            // would change nothing more, as only values above 0 are left.
            row.DropZeros();
            if (!Items.TryAdd(row.SuperComboSkillID, row))
                return Fail(message, $"ID : {row.SuperComboSkillID} SuperComboSkillData is Conflicts!");
        }

        return Succeed(message, Items.Count);
    }
}
