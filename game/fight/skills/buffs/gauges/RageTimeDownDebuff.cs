using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills.Buffs.Gauges;

/// <summary>A rage drains faster, except while the boxer punches.</summary>
public sealed class RageTimeDownDebuff(BuffArgs args) : BaseBuff(args)
{
    public override void OnUpdate()
    {
        if (Paused)
            return;

        if (!_target.isRage)
        {
            OnExit();
            return;
        }

        base.OnUpdate();
        var drain = GetAbilityValue(BUFFSUB_RAGE_DOWN_PER_SEC_VALUE) * 0.01f * GameTime.deltaRoundTime;
        if (_target.curState != BoxerState.Attack && drain > 0)
            _target.AddRageGuage(-drain);
    }
}
