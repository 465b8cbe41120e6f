using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills.Buffs.Families;

/// <summary>One punch from one side hurts the boxer more. The rules of a punch ask for it.</summary>
public abstract class DirectionWeakDebuffBase(BuffArgs args, SkillAbilityType value, SkillAbilityType punch) : BaseBuff(args)
{
    public float DebuffValue => GetAbilityValue(value);

    public override bool IsEqualAttackSideType(SideType side, bool isDeBuffHolder) =>
        side != SideType.Invalid && (SideType)GetInt(BUFFSUB_DIRECTION) == (isDeBuffHolder ? side : Mirror(side));

    public override bool IsEqualAttackType(AttackType attackType) => (int)attackType == GetInt(punch);
}

/// <summary>More damage.</summary>
public sealed class DirectionWeakDamageDebuff(BuffArgs args) : DirectionWeakDebuffBase(args, BUFFSUB_TAKEN_DAMAGE, BUFFSUB_ATTACK_TYPE);

/// <summary>More critical hits.</summary>
public sealed class DirectionWeakCriticalRateDebuff(BuffArgs args)
    : DirectionWeakDebuffBase(args, BUFFSUB_CRITICAL_RATE_UP_PCT_VALUE, BUFFSUB_CRITICAL_TYPE);

/// <summary>Stronger critical hits.</summary>
public sealed class DirectionWeakCriticalDmgDebuff(BuffArgs args)
    : DirectionWeakDebuffBase(args, BUFFSUB_CRITICAL_DMG_UP_PCT_VALUE, BUFFSUB_CRITICAL_TYPE);
