using static Rules.Fight.SkillAbilityType;

namespace Game.Fight.Skills;

/// <summary>Holds a fixed chance of critical mega punches.</summary>
public sealed class MegaPunchCriticalRateFixedBuff(BuffArgs args) : BaseBuff(args)
{
    public float GetCriticalRateValue() => GetAbilityValue(BUFFSUB_FIXED_CRIT_RATE_VALUE) * 0.001f;
}
