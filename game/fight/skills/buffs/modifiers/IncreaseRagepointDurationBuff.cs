using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills.Buffs.Modifiers;

/// <summary>Everything brings more rage.</summary>
public sealed class IncreaseRagepointDurationBuff(BuffArgs args) : BaseBuff(args)
{
    /// <summary>A fraction on top.</summary>
    public float GetIncreaseValue() => GetAbilityValue(BUFFSUB_INCREASE_RAGEPOINT_VALUE) * 0.001f;
}
