using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills.Buffs.Modifiers;

/// <summary>Shifts a chance or a damage for one punch or for all. The rules of a punch ask for it.</summary>
public abstract class PercentBuff(BuffArgs args, SkillAbilityType punch, SkillAbilityType up, SkillAbilityType down) : BaseBuff(args)
{
    /// <summary>The punch that is meant, as a number; 4 for all.</summary>
    public int StatType => GetInt(punch);

    /// <summary>A fraction; below 0 when it lowers.</summary>
    public float PercentValue => HasAbility(up) ? GetAbilityValue(up) : -GetAbilityValue(down);

    public bool IsValidAttackType(AttackType type) => IsFor(StatType, type);
}

/// <summary>More or fewer critical hits.</summary>
public sealed class CriticalChanceBuff(BuffArgs args)
    : PercentBuff(args, BUFFSUB_CRITICAL_TYPE, BUFFSUB_CRITICAL_RATE_UP_PCT_VALUE, BUFFSUB_CRITICAL_RATE_DOWN_PCT_VALUE);

/// <summary>Stronger or weaker critical hits.</summary>
public sealed class CriticalDamageBuff(BuffArgs args)
    : PercentBuff(args, BUFFSUB_CRITICAL_TYPE, BUFFSUB_CRITICAL_DMG_UP_PCT_VALUE, BUFFSUB_CRITICAL_DMG_DOWN_PCT_VALUE);

/// <summary>A harder or softer body.</summary>
public sealed class ResistPercentValueBuff(BuffArgs args)
    : PercentBuff(args, BUFFSUB_RESIST_TYPE, BUFFSUB_RESIST_UP_PCT_VALUE, BUFFSUB_RESIST_DOWN_PCT_VALUE);
