using static Rules.Constants.ConstantsType;

namespace Game.Fight.Boxer;

/// <summary>The posture of a boss. Who dodges him wears it down; without it he stands open for a while.</summary>
public sealed class PostureSystem(Character boxer) : CharacterComponent(boxer)
{
    float _gauge, _since, _calm;
    BoxerState _state;
    bool _warned, _megaPunch;

    public override bool IsEnable => target.isBossCharacter;

    public float maxGague => BoxerConstants.Get(BossBattleBossCharacterPostureValueMax);

    /// <summary>0 to 1.</summary>
    public float postureGagePercent => _gauge / maxGague;

    public void ConsumePostureGage(float v) => Set(_gauge - v);

    public void Refill() => Set(maxGague);

    /// <summary>Rest and a held guard bring it back.</summary>
    public override void Update()
    {
        if (target.curState != _state)
            (_state, _since) = (target.curState, GameTime.totalTime);

        var rest = GameTime.totalTime - _since;
        if (_state == BoxerState.Idle && rest >= BoxerConstants.Get(RecoverPostureValueHoldingIdleTimeCondition))
            Set(_gauge + (BoxerConstants.Get(RecoverPostureValueHoldingIdle) * GameTime.deltaTime));
        else if (_state == BoxerState.Block && rest >= BoxerConstants.Get(RecoverPostureValueHoldingGuardTimeCondition))
            Set(_gauge + (BoxerConstants.Get(RecoverPostureValueHoldingGuard) * GameTime.deltaTime));
    }

    public override void OnAttackResult(AttackResult result)
    {
        if (!IsEnable)
            return;

        _megaPunch = result.isMegaPunchAttack;
        if (result.hitter == target)
        {
            if (result.isClinch)
                Set(_gauge + BoxerConstants.Get(RecoverPostureValueClinch));
            else if (result.isClinchMiss)
                ConsumePostureGage(BoxerConstants.Get(ReducePostureValueEvadeClinch));
            else if (result.isMiss && target.attackAttribute?.type is { } punch and not AttackType.Invalid)
                ConsumePostureGage(BoxerConstants.Get(ReducePostureValueEvadeJab + ((int)punch - 1)));
        }
        else if (result.damageDP > 0)
        {
            ConsumePostureGage(result.damageDP * BoxerConstants.Get(ReducePostureValueByGetDMG_Handler1));
        }
        _megaPunch = false;
    }

    public override void Reset()
    {
        (_state, _since, _warned) = (BoxerState.Invalid, 0, false);
        Refill();
    }

    void Set(float value)
    {
        var old = _gauge;
        _gauge = Math.Clamp(value, 0, maxGague);
        if (_gauge == old)
            return;

        InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnUpdatePostureValue(target, old, _gauge));
        if (!IsEnable)
            return;

        Warn();
        if (_gauge <= 0)
            target.BossGroggy(_megaPunch);
    }

    void Warn()
    {
        if (_warned ? postureGagePercent <= _calm : postureGagePercent > BoxerConstants.Get(AiPostureWarningThresholdIn))
            return;

        _warned = !_warned;
        _calm = RandomSource.main.Range(BoxerConstants.Get(AiPostureWarningThresholdOut_Min), BoxerConstants.Get(AiPostureWarningThresholdOut_Max));
        InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnPostureWarningChange(target, _warned));
    }
}
