using static Rules.Fight.SkillAbilityType;

namespace Game.Fight.Skills;

/// <summary>Brings rage at once.</summary>
public sealed class RageIncreaseBuff(BuffArgs args) : BaseBuff(args)
{
    protected override void Enter() => _target.RageSystem?.AddRageGauge(GetAbilityValue(BUFFSUB_CHARGE_RAGE_VALUE) * 0.01f, false);
}
