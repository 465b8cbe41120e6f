namespace Game.Fight.Boxer.Groggy;

/// <summary>Power punches add up to a warning; power punches during the warning stun.</summary>
public sealed class GroggyStateSystem : CharacterComponent, RoundEventHandler
{
    readonly GroggyStateBase[] _states;
    GroggyStateBase _state;

    public GroggyStateSystem(Character boxer) : base(boxer)
    {
        _states =
        [
            new GroggyStateNormal(this), new GroggyStateWarning(this), new GroggyStateDangerous(this),
            new GroggyStateExhausted(this, GroggyState.Exhausted), new GroggyStateExhausted(this, GroggyState.SuperExhausted),
        ];
        _state = _states[0];
    }

    public GroggyState State => _state.state;

    public bool isWarning => State == GroggyState.Warning;

    public bool isStunned => State >= GroggyState.Dangerous;

    /// <summary>Touches help him.</summary>
    public bool Recoverable { get; private set; } = true;

    /// <summary>Share of the warning or of the stun that he has before him, 0 to 1.</summary>
    public float Meter => _state.meter;

    public void ChangeState(GroggyState next)
    {
        var old = State;
        if (next == old || next == GroggyState.Invalid)
            return;

        _state.OnLeave();
        _state = _states[next - GroggyState.Normal];
        _state.OnEnter();
        InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnGroggyStateChange(target, next, old));
    }

    public void Groggy()
    {
        if (CanBeStunned)
            ChangeState(GroggyState.Dangerous);
    }

    public void BossGroggy(bool super)
    {
        if (CanBeStunned)
            ChangeState(super ? GroggyState.SuperExhausted : GroggyState.Exhausted);
    }

    public void GroggyForce()
    {
        Recoverable = false;
        if (GameManager.IsPlayer(target))
            target.ClearQueuedCommands();
        ChangeState(GroggyState.Dangerous);
    }

    public void GroggyStop()
    {
        Recoverable = true;
        Reset();
    }

    /// <summary>Staggers on after a hit.</summary>
    public void GroggyResume() => (_state as GroggyStateStunned)?.Show();

    public void RecoveryGroggy()
    {
        if (Recoverable)
            (_state as GroggyStateStunned)?.OnTouch();
    }

    public void HideEffect() => (_state as GroggyStateStunned)?.ShowEffect(false);

    public bool ShouldGroggyOnDamage(AttackType type) => _state is GroggyStateWarning warning && warning.WouldFill(type);

    public override void Update() => _state.Update();

    /// <summary>Nobody is stunned in his first lessons: he could not do what the coach asks.</summary>
    public override void OnAttackResult(AttackResult result)
    {
        if (!GameManager.IsTutorialFightMode)
            _state.OnAttackResult(result);
    }

    /// <summary>Nobody is stunned and down at once.</summary>
    public override void OnHitDown(Character downer)
    {
        if (downer == target)
            Reset();
    }

    public override void Reset()
    {
        Recoverable = true;
        ChangeState(GroggyState.Normal);
        _state.Clear();
    }

    public void OnRoundStart() { }

    public void OnRoundEnd() => Reset();

    public void OnRoundResumeAfterDown() { }

    bool CanBeStunned => !target.isDown && !isStunned && target.CheckCompletedSkillCooltime(SkillPrioritiesType.Groggy);
}
