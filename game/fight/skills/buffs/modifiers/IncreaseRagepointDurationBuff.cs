using static Rules.Fight.SkillAbilityType;

namespace Game.Fight.Skills;

/// <summary>Everything brings more rage.</summary>
public sealed class IncreaseRagepointDurationBuff(BuffArgs args) : BaseBuff(args)
{
    /// <summary>A fraction on top.</summary>
    public float GetIncreaseValue() => GetAbilityValue(BUFFSUB_INCREASE_RAGEPOINT_VALUE) * 0.001f;
}
