namespace Game.Fight.Boxer;

/// <summary>What a boxer is doing, and until when. Times are code's, in engine time; the graph only shows them, so a match needs no clips.</summary>
public partial class Character
{
    float _stateEnd = float.NaN;
    Action? _onStateEnd;
    BoxerState _prevState;
    CommandID _command;
    float _pausedAt;
    bool _paused;

    public BoxerState curState { get; private set; }

    /// <summary>Left or right hand; for an evade the side to which he goes.</summary>
    public SideType curSide { get; set; }

    /// <summary>The graph that shows his states. While it is off he keeps his state and shows clips of others.</summary>
    public StateGraph? FSM => field ??= sceneObject.Get<StateGraph>();

    public bool isPaused => _paused;

    public bool CheckState(BoxerState state) => curState == state;

    public bool CheckPrevState(BoxerState state) => _prevState == state;

    public bool CheckAttackState(AttackState state) => curState == BoxerState.Attack && attackState == state;

    /// <summary>Holds his clip and his timers. His systems go on, since a mega punch runs in one of them.</summary>
    public virtual void Pause()
    {
        if (_paused)
            return;

        (_paused, _pausedAt) = (true, Clock.time);
        animationHelper?.Pause();
    }

    public virtual void Resume()
    {
        if (!_paused)
            return;

        _paused = false;
        animationHelper?.Resume();
        var length = Clock.time - _pausedAt;
        (hitBeginTime, hitEndTime, attackEndTime) = (hitBeginTime + length, hitEndTime + length, attackEndTime + length);
        _stateEnd += length;
    }

    /// <summary>Begins a state and its clip.</summary>
    /// <param name="seconds">How long it lasts; not a number when something else ends it.</param>
    internal void Enter(
        BoxerState state, eFsmEvent e, string clip, float seconds = float.NaN, Action? onEnd = null, float speed = 1, float fade = 0.1f)
    {
        SetState(state);
        (_stateEnd, _onStateEnd) = (Clock.time + seconds, onEnd);
        PlayState(e, clip, speed, fade);
    }

    internal void SetStateEnd(float time) => _stateEnd = time;

    internal float stateTimeLeft => _stateEnd - Clock.time;

    void SetState(BoxerState state)
    {
        var old = curState;
        (_stateEnd, _onStateEnd) = (float.NaN, null);
        if (old == state)
            return;

        (_prevState, curState) = (old, state);
        if (old == BoxerState.Block)
            OnLeaveBlock();
        if (state != BoxerState.Invalid)
            Fire(new eInGameEvent.OnStateChange(this, old, state));
    }

    /// <summary>The action of a command has come to its own end.</summary>
    void Done()
    {
        // Whoever hears that he rests may give him the next command at once.
        var command = _command;
        _command = CommandID.Invalid;
        Idle();
        if (command != CommandID.Invalid)
            Fire(new eInGameEvent.OnCommandDone(this, command));
    }

    void PlayState(eFsmEvent e, string clip, float speed, float fade)
    {
        if (clip.Length > 0)
            animationHelper?.SetSpeed(clip, speed);
        if (FSM is not { enabled: true } graph)
            return;

        var variables = graph.variables;
        variables.Set("animName", clip);
        variables.Set("blendTime", fade);
        graph.SendEvent(FsmEvents.ConvertString(e));
    }

    /// <summary>Each moment comes once, in its order.</summary>
    void RunTimers()
    {
        var now = Clock.time;
        if (IsPlayingMegaPunch && GameManager.isReplayMatch && now >= hitBeginTime - ReplayManager.hitBeginTime)
            ReplayManager.instance.HitAttackEvade(this);
        if (attackState == AttackState.Begin && now >= hitBeginTime)
            OnHitBegin();
        if (attackState == AttackState.Hit && now >= hitEndTime)
            OnHitEnd();
        if (attackState == AttackState.End && now >= attackEndTime)
            OnAttackOver();
        RunStance();
        if (now < _stateEnd || float.IsNaN(_stateEnd))
            return;

        var next = _onStateEnd;
        (_stateEnd, _onStateEnd) = (float.NaN, null);
        next?.Invoke();
    }
}
