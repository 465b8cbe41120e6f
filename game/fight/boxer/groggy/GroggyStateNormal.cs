using static Rules.Constants.ConstantsType;
using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Boxer.Groggy;

/// <summary>He takes punches well, until too many came in too short a time.</summary>
public sealed class GroggyStateNormal(GroggyStateSystem system) : GroggyStateBase(system, GroggyState.Normal)
{
    float _meter, _restUntil;

    public override float meter => _meter;

    public override void Clear() => _meter = 0;

    public override void OnEnter() => Clear();

    public override void Update()
    {
        if (GameTime.totalTime >= _restUntil)
            _meter = Math.Max(0, _meter - (BoxerConstants.Get(GroggyNormal_Decrease) * GameTime.deltaTime));
    }

    public override void OnAttackResult(AttackResult result)
    {
        if (!Hurts(result) || target.CheckBuffActivated(BUFF_GROGGYWARNING_IMMUNE))
            return;

        var add = ByPunch(GroggyNormal_Add_Jab, PunchOf(result)) * (1 - (target.Option(GearOptionType.GROGGYWARNING_RESIST) * 0.01f));
        if (result.isGuardBreak)
            add *= 1 + (result.hitter.Option(GearOptionType.GROGGY_INCREASE_RATE_ON_GUARDBRAKE) * 0.001f);
        _meter += add;
        _restUntil = GameTime.totalTime + BoxerConstants.Get(GroggyNormal_Decrease_HitDelay);
        if (_meter < 1)
            return;

        Clear();
        if (target.skillSystem?.CheckBuffFullCharged(BUFF_GROGGYWARNING_PROTECT) == true)
            InGameEventBusManager.Instance.FireEvent(new eInGameEvent.UseProtectBuff(target, BUFF_GROGGYWARNING_PROTECT));
        else
            _system.ChangeState(GroggyState.Warning);
    }
}
