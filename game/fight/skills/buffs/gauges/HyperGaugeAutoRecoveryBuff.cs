using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills.Buffs.Gauges;

/// <summary>Brings rage each second.</summary>
public sealed class HyperGaugeAutoRecoveryBuff(BuffArgs args) : BaseBuff(args)
{
    const float PER_SECOND = 1;

    float _interval;

    float RecoveryValue => GetAbilityValue(BUFFSUB_HYPERGAUGE_AUTO_RECOVERY_VALUE) * 0.001f;

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (HasLeft || Paused || (_interval += GameTime.deltaRoundTime) < PER_SECOND)
            return;

        _interval = 0;
        _target.RageSystem?.AddRageGauge(RecoveryValue, false);
    }

    protected override void Enter()
    {
        if (RecoveryValue <= 0)
            OnExit();
    }
}
