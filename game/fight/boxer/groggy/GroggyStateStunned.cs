using static Rules.Constants.ConstantsType;
using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Boxer.Groggy;

/// <summary>He staggers without a guard, until time or touches bring him round.</summary>
public abstract class GroggyStateStunned(GroggyStateSystem system, GroggyState state) : GroggyStateBase(system, state)
{
    float _left, _length;
    int _touches;
    SceneObject? _effect;

    public override float meter => _length > 0 ? Math.Clamp(_left / _length, 0, 1) : 0;

    protected abstract (BoxerState state, eFsmEvent fsmEvent, string clip) Stagger { get; }

    protected abstract float CalcLength();

    /// <summary>What the AI makes of it.</summary>
    protected virtual AiEventType AiEvent => AiEventType.GROGGY;

    protected virtual AiFreezeType AiFreeze => AiFreezeType.Groggy;

    public override void OnEnter()
    {
        (_length, _touches) = (CalcLength(), 0);
        _left = _length;
        target.ClearQueuedCommands();
        Show();
        InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnGroggyStart(target, AiEvent, AiFreeze));
        GameManager.OnReplayListener(target, ACTION_TYPE.GROGGY, "");
        BoxerStage.OnGroggyStart();
        SoundManager.OnGroggyStart();
        ShowEffect(true);
    }

    public override void Update()
    {
        _left -= GameTime.deltaTime;
        if (_left <= 0)
            _system.ChangeState(GroggyState.Normal);
    }

    public override void OnLeave()
    {
        ShowEffect(false);
        BoxerStage.OnGroggyEnd();
        SoundManager.OnGroggyEnd();
        SoundManager.OnGroggyOut();
        GameManager.OnReplayListener(target, ACTION_TYPE.GROGGY_END, "");
        target.ApplySkillCooltime(SkillPrioritiesType.Groggy);
        InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnGroggyEnd(target, AiFreeze));
        if (target.curState is BoxerState.Groggy or BoxerState.BossExhausted or BoxerState.BossSuperExhausted)
            target.Idle();
    }

    public void OnTouch()
    {
        _touches++;
        _left -= GameLogicFunc.CalcGroggyRecovery();
        RefreshAniSpeed();
    }

    /// <summary>Also after each hit that he takes meanwhile.</summary>
    public void Show()
    {
        target.ResetAttackState();
        target.Enter(Stagger.state, Stagger.fsmEvent, Stagger.clip, speed: Speed, fade: 0.2f);
        RefreshAniSpeed();
    }

    public void ShowEffect(bool on)
    {
        BoxerEffects.Despawn(_effect);
        _effect = on ? BoxerEffects.Spawn("BX_Ef_Groggy1", target.transform, PoolExtension.PoolName.GroggyEffect) : null;
        _effect?.Get<GroggyEffect>()?.UpdateTarget(target);
        BoxerRecords.Add(NewReplayEventType.EnableGroggyEffect, target, on);
    }

    /// <summary>Who fights it staggers faster.</summary>
    float Speed => 1 + (_touches * 0.1f);

    void RefreshAniSpeed()
    {
        target.animationHelper?.SetSpeed(Stagger.clip, Speed);
        BoxerRecords.Add(NewReplayEventType.RefreshGroggyAnimationSpeed, target, Speed);
    }
}

public sealed class GroggyStateDangerous(GroggyStateSystem system) : GroggyStateStunned(system, GroggyState.Dangerous)
{
    protected override (BoxerState, eFsmEvent, string) Stagger => (BoxerState.Groggy, eFsmEvent.groggy, "Groggy");

    protected override float CalcLength() => BoxerConstants.Get(Groggy_ActiveTime);
}

/// <summary>A boss whose posture is gone stands open, for longer when a mega punch took it.</summary>
public sealed class GroggyStateExhausted(GroggyStateSystem system, GroggyState state) : GroggyStateStunned(system, state)
{
    bool isSuper => state == GroggyState.SuperExhausted;

    protected override (BoxerState, eFsmEvent, string) Stagger => isSuper
        ? (BoxerState.BossSuperExhausted, eFsmEvent.bossSuperExhausted, "SuperExhausted")
        : (BoxerState.BossExhausted, eFsmEvent.bossExhausted, "Exhausted");

    protected override AiEventType AiEvent => isSuper ? AiEventType.BOSS_SUPER_EXHAUSTED : AiEventType.BOSS_EXHAUSTED;

    protected override AiFreezeType AiFreeze => isSuper ? AiFreezeType.BossSuperExhausted : AiFreezeType.BossExhausted;

    public override void OnLeave()
    {
        base.OnLeave();
        target.postureSystem?.Refill();
    }

    protected override float CalcLength()
    {
        var buff = target.GetBuffAbilityValue(DEBUFF_EXHAUSTED, BUFFSUB_DURATION);
        return (buff > 0 ? buff : BoxerConstants.Get(Groggy_ActiveTime)) * (isSuper ? 1.5f : 1);
    }
}
