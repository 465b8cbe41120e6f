namespace Game.Replay;

/// <summary>
/// Something that happened in a match. The parameters of a class are the arguments of its record, in their order; the class is
/// named after its kind. So an event is one line, and reading and writing are told here once.
/// </summary>
public abstract record NewReplayEvent(float fireTime)
{
    static readonly Dictionary<int, ReplayEventKind> _kinds = ReplayEventKind.All();
    static readonly Dictionary<Type, ReplayEventKind> _kindByClass = _kinds.Values.ToDictionary(kind => kind.type);

    /// <summary>Seconds of the match's clock.</summary>
    public float fireTime { get; set; } = fireTime;

    public NewReplayEventType type => (NewReplayEventType)_kindByClass[GetType()].number;

    /// <summary>None for a kind that does not exist. Arguments that are missing or unreadable keep their defaults.</summary>
    public static NewReplayEvent? Parse(NewReplayRecordEvent record) => _kinds.GetValueOrDefault(record.type)?.Read(record);

    /// <param name="arguments">In the order of the class's parameters; a boxer stands for his side.</param>
    public static NewReplayEvent Make(NewReplayEventType type, float fireTime, ReadOnlySpan<object?> arguments) =>
        _kinds[(int)type].Make(fireTime, arguments);

    /// <summary>Shows again what happened then.</summary>
    public abstract void Play(NewReplayPlayer replayPlayer);

    public NewReplayRecordEvent ToRecord() => _kindByClass[GetType()].Write(this);

    /// <summary>Names what a replay of this event will need.</summary>
    public virtual void SetPreloadData(PreloadData data)
    {
    }

    /// <summary>This event makes an earlier one of the same moment pointless.</summary>
    public virtual bool NeedReplace(NewReplayEvent prev) => false;

    /// <summary>The events behind it wait. What stands before such an event is never replaced by what comes after.</summary>
    public virtual bool PauseGame() => false;

    /// <summary>Turns it into the other boxer's view.</summary>
    public virtual void SwapPlayer()
    {
    }

    protected bool IsSameKind(NewReplayEvent prev) => prev.GetType() == GetType();

    protected bool IsSameMoment(NewReplayEvent prev) => IsSameKind(prev) && prev.fireTime == fireTime;
}

/// <summary>Something that happened to one boxer.</summary>
/// <param name="isPlayer">The boxer of the player who recorded the match.</param>
public abstract record NewReplayBoxerEvent(float fireTime, bool isPlayer) : NewReplayEvent(fireTime)
{
    public bool isPlayer { get; set; } = isPlayer;

    public override void SwapPlayer() => isPlayer = !isPlayer;

    protected Character BoxerOf(NewReplayPlayer replayPlayer) => isPlayer ? replayPlayer.player : replayPlayer.enemy;

    protected NewReplayCharacterComponents SystemsOf(NewReplayPlayer replayPlayer) => replayPlayer.characterComponents[BoxerOf(replayPlayer)];
}

/// <summary>A state of one boxer: of several at one moment only the last counts.</summary>
public abstract record NewReplayBoxerState(float fireTime, bool isPlayer) : NewReplayBoxerEvent(fireTime, isPlayer)
{
    public override bool NeedReplace(NewReplayEvent prev) => IsSameMoment(prev) && ((NewReplayBoxerEvent)prev).isPlayer == isPlayer;
}

/// <summary>A switch of one boxer: the last one counts, whenever the others came.</summary>
public abstract record NewReplayBoxerSwitch(float fireTime, bool isPlayer) : NewReplayBoxerEvent(fireTime, isPlayer)
{
    public override bool NeedReplace(NewReplayEvent prev) => IsSameKind(prev) && ((NewReplayBoxerEvent)prev).isPlayer == isPlayer;
}

/// <summary>Events behind it wait for it.</summary>
public abstract record NewReplayBarrier(float fireTime) : NewReplayEvent(fireTime)
{
    public override bool PauseGame() => true;
}

/// <summary>Once is enough at one moment.</summary>
public abstract record NewReplayMoment(float fireTime) : NewReplayEvent(fireTime)
{
    public override bool NeedReplace(NewReplayEvent prev) => IsSameMoment(prev);
}
