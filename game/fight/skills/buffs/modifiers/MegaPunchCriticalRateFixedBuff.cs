using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills.Buffs.Modifiers;

/// <summary>Holds a fixed chance of critical mega punches.</summary>
public sealed class MegaPunchCriticalRateFixedBuff(BuffArgs args) : BaseBuff(args)
{
    public float GetCriticalRateValue() => GetAbilityValue(BUFFSUB_FIXED_CRIT_RATE_VALUE) * 0.001f;
}
