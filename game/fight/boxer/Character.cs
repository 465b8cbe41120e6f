namespace Game.Fight.Boxer;

/// <summary>A boxer: what he can do, how he stands, and the systems that make him.</summary>
/// <remarks>
/// Character.Health.cs     his bars, and what moves them
/// Character.Commands.cs   what he is told to do, and what must wait
/// Character.States.cs     what he is doing, and until when
/// Character.Attack.cs     how he strikes
/// Character.Defence.cs    how he evades, guards and takes a blow
/// Character.Down.cs       how he goes down and gets up
/// Character.Idle.cs       how he stands, and single clips
/// Character.Body.cs       his place, his bones, effects on him
/// Character.Looks.cs      what he wears, and what it does
/// Character.Systems.cs    his systems, and what he passes on to them
/// Character.Skills.cs     what skills and buffs make of him
/// </remarks>
public partial class Character : SceneComponent, IActor, RoundEventHandler, MatchEventHandler
{
    Character? _opponent;
    bool _postInit;

    /// <summary>His node, which all his clips and effects move.</summary>
    public SceneObject go => sceneObject;

    public BaseCharacterData? characterData { get; set; }

    public int CharId => characterData?.ID ?? 0;

    /// <summary>Levels and options of his owner.</summary>
    public UserStatSystem? statSystem { get; set; }

    /// <summary>What he did in this match.</summary>
    public GameResultAttribute gameResultAttribute { get; } = new();

    /// <summary>The other boxer of the match.</summary>
    public Character? opponent => _opponent.OrNull() ?? SetOpponent();

    /// <summary>A boss wears his posture, and needs no rage for a mega punch.</summary>
    public bool isBossCharacter { get; private set; }

    /// <summary>Skills count. Replays and tutorials switch it.</summary>
    public bool IsSkillActive { get; set; } = true;

    public static Character? FindWithTag(string tag) => SceneObject.AllTagged(tag).Select(node => node.Get<Character>()).FirstOrDefault(boxer => boxer != null);

    public Character? SetOpponent() => _opponent = GameManager.GetOpponent(this).OrNull();

    public void SetBossBattleBossCharacter() => isBossCharacter = true;

    public void ResetBossBattleBossCharacter() => isBossCharacter = false;

    /// <summary>Makes his systems.</summary>
    public virtual void Init()
    {
        statSystem ??= new();
        InitComponents();
        (_postInit, _rollUp) = (false, false);
        SleepBoxer(true);
    }

    /// <summary>Once both boxers of a match are there.</summary>
    public virtual void PostInit()
    {
        _postInit = true;
        SetOpponent();
        if (GameManager.player == this || GameManager.enemy == this)
            Listen(true);
        Each(0, static (component, _) => component.PostInit());
    }

    /// <summary>For a new match or a new boxer, never between rounds: it clears the record of the match.</summary>
    public virtual void Reset()
    {
        // Boxers that a screen builds come without it.
        if (!_postInit)
            PostInit();

        (lastCommand, _commandTime, _paused) = (CommandID.Invalid, 0, false);
        ClearQueuedCommands();
        ResetFlags();
        (curAttack, prevAttack, _lastAttackResult) = (null, null, default);
        ResetAttackState();

        maxHP = ReadMaxHP();
        FillBars();
        Each(0, static (component, _) => component.Reset());
        gameResultAttribute.Reset();
        _downCount = 0;
        Rest(IdleClip, force: true);
    }

    /// <summary>Between rounds: health, rage and record stay.</summary>
    public void ResetCheckFactors()
    {
        ResetFlags();
        ClearQueuedCommands();
        ResetAttackState();
        Rest(IdleClip, force: true);
    }

    /// <summary>Drops what he was told. A punch that lands already goes on.</summary>
    public virtual void Stop()
    {
        lastCommand = CommandID.Invalid;
        ClearQueuedCommands();
        if (curState == BoxerState.Attack && attackState is AttackState.Hit or AttackState.End)
            return;

        Idle();
        Each(0, static (component, _) => component.Stop());
    }

    /// <summary>Each frame of a match, also while its clock stands.</summary>
    public virtual void UpdateRoundTime()
    {
        UpdateRollupData();
        for (var i = 0; i < _components.Count; i++)
        {
            if (_components[i].IsEnable)
                _components[i].Update();
        }
        KeepRecordTrue();

        if (!_paused)
            RunTimers();
        RunWaitingCommand();
    }

    // ---- the course of a match, which all his systems hear ----

    public void OnRoundStart() => Tell<RoundEventHandler>(static handler => handler.OnRoundStart());

    public void OnRoundEnd() => Tell<RoundEventHandler>(static handler => handler.OnRoundEnd());

    public void OnRoundResumeAfterDown() => Tell<RoundEventHandler>(static handler => handler.OnRoundResumeAfterDown());

    public void OnStartGame(MatchType type)
    {
        foreach (var component in _components)
            (component as MatchEventHandler)?.OnStartGame(type);
    }

    public void OnEndGame() => Tell<MatchEventHandler>(static handler => handler.OnEndGame());

    public void OnRefreshEvent()
    {
        Listen(true);
        Tell<MatchEventHandler>(static handler => handler.OnRefreshEvent());
    }

    public void OnAttachEvent()
    {
        Listen(true);
        Tell<MatchEventHandler>(static handler => handler.OnAttachEvent());
    }

    public void OnDetachEvent()
    {
        Listen(false);
        Tell<MatchEventHandler>(static handler => handler.OnDetachEvent());
    }

    protected override void Destroyed()
    {
        Listen(false);
        Each(0, static (component, _) => component.OnDestory());
    }

    void ResetFlags()
    {
        isHitBeforeMyHitBegin = isHitOnCounter = isSuccessEvade = IsLockedEvade = IsSkipCommand = OnGuardTime = false;
        blockBreakState = ForceState.Invalid;
        ResetMegaPunchFlags();
    }

    void Tell<T>(Action<T> call) where T : class
    {
        for (var i = 0; i < _components.Count; i++)
        {
            if (_components[i] is T handler)
                call(handler);
        }
    }

    /// <summary>Only the two of a match hear of it; a boxer on a show stage hears nothing.</summary>
    void Listen(bool on)
    {
        if (!on && !EventDelegateManager.available)
            return;

        for (var id = EventExecuteID.RoundStart; id <= EventExecuteID.GameStart; id++)
        {
            if (on)
                EventDelegateManager.instance.AddListener(id, (object)this);
            else
                EventDelegateManager.instance.DetachListener(id, (object)this);
        }
    }

    static void Fire<T>(T e) where T : struct, IInGameEvent => InGameEventBusManager.Instance.FireEvent(e);
}
