using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills.Buffs.Gauges;

/// <summary>Brings rage at once.</summary>
public sealed class RageIncreaseBuff(BuffArgs args) : BaseBuff(args)
{
    protected override void Enter() => _target.RageSystem?.AddRageGauge(GetAbilityValue(BUFFSUB_CHARGE_RAGE_VALUE) * 0.01f, false);
}
