using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills.Buffs.Control;

/// <summary>The boxer may clinch, once.</summary>
public sealed class EnableClinchBuff(BuffArgs args) : LongestStays(args)
{
    protected override void Enter()
    {
        base.Enter();
        _target.clinchSystem?.SetEnable(true);
    }

    protected override void Left()
    {
        if (!_target.GetActivatedBuff(BUFF_ENABLE_CLINCH, out _))
            _target.clinchSystem?.SetEnable(false);
    }
}
