using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills.Buffs.Modifiers;

/// <summary>More critical hits with each stack. Without a time of its own it stays.</summary>
public sealed class LastBuffOnNoCriticalAttack(BuffArgs args) : BaseBuff(args), IPersentExpressionBuff
{
    public override float Duration
    {
        get => GetAbilityValue(BUFFSUB_DURATION) is not 0 and var time ? time : Forever;
        set { }
    }

    public float GetEffectValue() => GetAbilityValue(BUFFSUB_CRITICAL_CHANCE) * Math.Max(1, Stack) * 0.1f;
}
