using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills.Buffs.Gauges;

/// <summary>Fills the boxer's lungs. While it lasts, nothing costs breath.</summary>
public sealed class MaxStaminaBuff(BuffArgs args) : BaseBuff(args)
{
    protected override void Enter() => _target.staminaSystem?.Reset();
}

/// <summary>The boxer's breath never rises above a part of the gauge.</summary>
public sealed class MaxStaminaLimitDebuff(BuffArgs args) : BaseBuff(args)
{
    protected override void Enter() =>
        _target.staminaSystem?.StaminaConsume(_target.staminaGauge - GetAbilityValue(BUFFSUB_MAX_STAMINA_VALUE), true);
}
