/*
 * Turns a boxer's trained stat levels into the caps, fight values and player-level gates that the
 * rules use. GetMaxStatLevel looks a stat up in _maxStats and reads the constant leniently, so an
 * unmapped stat gives -1 while a mapped one whose constant is missing gives 0. GetStatLevelToValue
 * picks its formula by stat, with several cases being ranges over StatType, so reordering that
 * enum silently moves stats to another formula. For the SKILLDAMAGE stats the constant that caps
 * the level is also the multiplier per level. GetStatTypeFromSkillVariation depends on enum order
 * too, since it returns a plain offset.
 */
namespace Rules.Formulas;

public static partial class CommonLogicFunc
{
    /// <summary>
    /// The constants with the highest trained levels. Some of the slow-downs share those of other stats, and the server's do too.
    /// </summary>
    static readonly Dictionary<StatType, ConstantsType> _maxStats = new()
    {
        [StatType.POWER_JAB] = ConstantsType.MaxPowerJab,
        [StatType.POWER_HOOK] = ConstantsType.MaxPowerHook,
        [StatType.POWER_UPPERCUT] = ConstantsType.MaxPowerUppercut,
        [StatType.RESIST_JAB] = ConstantsType.MaxResistJab,
        [StatType.RESIST_HOOK] = ConstantsType.MaxResistHook,
        [StatType.RESIST_UPPERCUT] = ConstantsType.MaxResistUppercut,
        [StatType.COMBINATION_JAB] = ConstantsType.MaxCombinationJab,
        [StatType.COMBINATION_HOOK] = ConstantsType.MaxCombinationHook,
        [StatType.COMBINATION_UPPERCUT] = ConstantsType.MaxCombinationUppercut,
        [StatType.CRITICAL_JAB] = ConstantsType.MaxCriticalJab,
        [StatType.CRITICAL_HOOK] = ConstantsType.MaxCriticalHook,
        [StatType.CRITICAL_UPPERCUT] = ConstantsType.MaxCriticalUppercut,
        [StatType.SPEED_JAB] = ConstantsType.MaxSpeedJab,
        [StatType.SPEED_HOOK] = ConstantsType.MaxSpeedHook,
        [StatType.SPEED_UPPERCUT] = ConstantsType.MaxSpeedUppercut,
        [StatType.HEALTH] = ConstantsType.MaxHealth,
        [StatType.RECOVERY] = ConstantsType.MaxRecovery,
        [StatType.SPEED_DOWN_JAB] = ConstantsType.MaxSpeedDownJab,
        [StatType.SPEED_DOWN_HOOK] = ConstantsType.MaxResistJab,
        [StatType.SPEED_DOWN_UPPERCUT] = ConstantsType.MaxResistUppercut,
        [StatType.COMBINATION_DOWN_JAB] = ConstantsType.MaxSpeedHook,
        [StatType.COMBINATION_DOWN_HOOK] = ConstantsType.MaxSpeedJab,
        [StatType.COMBINATION_DOWN_UPPERCUT] = ConstantsType.MaxSpeedUppercut,
        [StatType.SKILLDAMAGE_JAB] = ConstantsType.ExpressCalculationHD_SkillDamageLv_Jab,
        [StatType.SKILLDAMAGE_HOOK] = ConstantsType.ExpressCalculationHD_SkillDamageLv_Hook,
        [StatType.SKILLDAMAGE_UPPERCUT] = ConstantsType.ExpressCalculationHD_SkillDamageLv_Uppercut,
    };

    /// <summary>The highest level that training reaches; -1 for groups.</summary>
    public static int GetMaxStatLevel(StatType type) => _maxStats.TryGetValue(type, out var constant) ? (int)Lenient(constant) : -1;

    /// <summary>What a level is worth in the fight. The handler is 0, or 1 for what the level adds alone.</summary>
    public static long GetStatLevelToValue(StatType type, int level, int handler) => type switch
    {
        StatType.POWER_JAB => Grown(ConstantsType.DefaultLv_Value_PowerJab, ConstantsType.ExpressCalculationHD_Power, level, handler),
        StatType.POWER_HOOK => Grown(ConstantsType.DefaultLv_Value_PowerHook, ConstantsType.ExpressCalculationHD_Power, level, handler),
        StatType.POWER_UPPERCUT => Grown(ConstantsType.DefaultLv_Value_PowerUppercut, ConstantsType.ExpressCalculationHD_Power, level, handler),
        StatType.HEALTH => Grown(ConstantsType.DefaultLv_Value_Health, ConstantsType.ExpressCalculationHD_Health, level, handler),
        StatType.RECOVERY => MathExt.Integer(
            (level * (float)Lenient(ConstantsType.ExpressCalculationHD_Recovery) + 1 - handler) * (float)Lenient(ConstantsType.DefaultLv_Value_Recovery)),
        >= StatType.RESIST_JAB and <= StatType.SPEED_UPPERCUT => level * 6,
        >= StatType.SPEED_DOWN_JAB and <= StatType.COMBINATION_DOWN_UPPERCUT => level * 6,
        >= StatType.ALL and <= StatType.HEALTH_GROUP => level,
        StatType.CRITICAL_GROUP => MathExt.Integer(
            (Lenient(ConstantsType.DefaultRateOfCriticalDamage) + Lenient(ConstantsType.StatLevelFactor_Critical) * level * 0.0001f) * 100),
        >= StatType.SKILLDAMAGE_JAB and <= StatType.SKILLDAMAGE_UPPERCUT => MathExt.Integer(Lenient(_maxStats[type]) * level),
        _ => 0,
    };

    /// <summary>The stat that a skill changes; -1 for abilities that change none.</summary>
    public static int GetStatTypeFromSkillVariation(SkillAbilityType skillAbType) =>
        skillAbType is >= SkillAbilityType.POWER_JAB_STAT_VARIATION and <= SkillAbilityType.RECOVERY_STAT_VARIATION
            ? skillAbType - SkillAbilityType.POWER_JAB_STAT_VARIATION
            : -1;

    /// <summary>The player's level that training a stat further asks for; 0 for none.</summary>
    public static int GetStatLimitBreakLevel(StatItem? stat) =>
        stat is null ? 0 : CoachTable.Instance.GetTrainingCost(stat.STAT_ID, stat.STAT_LEVEL)?.LimitBreakLevel ?? 0;

    /// <summary>
    /// True while the player's level is still too low to train the stat further. The pattern binds
    /// the required level only when it is not 0, so a null stat, a missing cost row or a row
    /// without a limit all give false. With a required level of 20, a player at 19 is held back and
    /// one at 20 is not.
    /// </summary>
    public static bool IsStatLimitBreak(StatItem? stat, int userLevel) => GetStatLimitBreakLevel(stat) is not 0 and var level && userLevel < level;

    /// <summary>
    /// With growth 0.5, start 10 and level 3, handler 0 gives (1.5 + 1) * 10 = 25 and handler 1
    /// gives 15, the part above the start value. The fraction is cut off, not rounded, and the
    /// result passes through an int before it widens to long. A missing start constant makes
    /// everything 0. Recovery does the same sum in float instead of calling this, so merging the
    /// two could shift a result by one.
    /// </summary>
    static long Grown(ConstantsType start, ConstantsType growth, int level, int handler) =>
        MathExt.Integer((Lenient(growth) * level + 1 - handler) * Lenient(start));
}
