using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills.Buffs.Families;

/// <summary>Makes one punch from one side better, more with each stack. The rules of a punch ask for it.</summary>
public abstract class CtrAmplificationBuff(BuffArgs args) : CustomStackBuffBase(args), IPersentExpressionBuff
{
    /// <summary>Percent.</summary>
    public float GetEffectValue() => GetAbilityValue(BUFFSUB_AMPLIFICATION_INITIAL_VALUE)
        + GetAbilityValue(BUFFSUB_AMPLIFICATION_OVERLAP_INCREASE_VALUE) * Math.Max(Stack - 1, 0);

    public override bool IsEqualAttackSideType(SideType side, bool isBuffPossessed) => side != SideType.Invalid
        && (SideType)GetInt(BUFFSUB_DIRECTION) is var meant && (meant == AnySide || meant == (isBuffPossessed ? side : Mirror(side)));

    public override bool IsEqualAttackType(AttackType attackType) => (int)attackType == GetInt(BUFFSUB_ATTACK_TYPE);
}

/// <summary>More damage.</summary>
public sealed class CtrDamageAmplificationBuff(BuffArgs args) : CtrAmplificationBuff(args);

/// <summary>Passes over more of the defence.</summary>
public sealed class CtrPiercingAmlificationBuff(BuffArgs args) : CtrAmplificationBuff(args);
