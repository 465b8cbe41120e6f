namespace Engine;

/// <summary>
/// Plays events at their times on engine time: camera moves, clips, sparks, sounds. Its layer is the tag of its object.
/// </summary>
[Named("timeline")]
public sealed class Timeline : SceneComponent
{
    TimelineTrack[]? _tracks;
    TimelineEvent[]? _events;
    float _head;
    int _moves;         // grows whenever somebody takes the head elsewhere, so that a walk over events can end
    int _startFrame, _stepFrame;
    bool _hasRun;

    /// <summary>Seconds; 0: until the last event ends.</summary>
    [Bound] float _length;

    public float duration => _length > 0 ? _length : events.Select(e => e.end).DefaultIfEmpty().Max();
    public float playbackRate { get; set; } = 1;
    public bool isLooping { get; set; }
    [Runtime] public bool isPlaying { get; private set; }

    /// <summary>On a standing timeline this is <see cref="SkipTo"/>; on a playing one all between happens on the way.</summary>
    [Runtime] public float runningTime { get => _head; set => SkipTo(value); }

    public IReadOnlyList<TimelineTrack> tracks => _tracks ??= [.. sceneObject.AllBelow<TimelineTrack>(true)];

    /// <summary>The head came to the end; a loop tells it at each turn.</summary>
    [Runtime] public Action<Timeline>? onFinished;

    /// <summary>Somebody stopped it after it had run.</summary>
    [Runtime] public Action<Timeline>? onStopped;

    /// <summary>In order of time, then of the file.</summary>
    TimelineEvent[] events
    {
        get
        {
            if (_events != null)
                return _events;
            _events = [.. tracks.SelectMany(t => t.events).OrderBy(e => e.fireTime)];
            foreach (var one in sceneObject.isTemplate ? [] : _events)
                one.Run(nameof(TimelineEvent.Built), static e => e.Built());
            return _events;
        }
    }

    protected override void Created() => _ = events;
    protected override void Enabled() => FramePart.Get<TimelineRunner>()?.timelines.Add(this);
    protected override void Disabled() => FramePart.Get<TimelineRunner>()?.timelines.Remove(this);

    public void Play()
    {
        if (isPlaying)
            return;
        if (playbackRate > 0 && _head >= duration)
            Rewind();
        (isPlaying, _hasRun, _startFrame) = (true, true, Clock.frame);
        Each(EventState.Active, nameof(TimelineEvent.Resumed), static e => e.Resumed());
    }

    public void Pause()
    {
        if (!isPlaying)
            return;
        isPlaying = false;
        Each(EventState.Active, nameof(TimelineEvent.Paused), static e => e.Paused());
    }

    /// <summary>Tells all events that had fired, the latest first, and goes back to the start.</summary>
    public void Stop()
    {
        var hadRun = _hasRun;
        (isPlaying, _hasRun) = (false, false);
        _moves++;
        for (var i = events.Length - 1; i >= 0; i--)
        {
            var had = events[i].state;
            events[i].state = EventState.Waiting;
            if (had is EventState.Active or EventState.Done)
                events[i].Run(nameof(TimelineEvent.Stopped), static e => e.Stopped());
        }
        _head = 0;
        if (hadRun)
            Tell(nameof(onStopped), onStopped);
    }

    /// <summary>
    /// Moves the head. On a standing timeline nothing before the new time happens; events that span it fire when it plays.
    /// </summary>
    public void SkipTo(float time)
    {
        time = Math.Clamp(time, 0, duration);
        if (isPlaying)
        {
            Move(time - _head);
            return;
        }

        _moves++;
        GoBack(time);
        _head = time;
        foreach (var one in events)
            if (one.state == EventState.Waiting && one.fireTime < time && one.end <= time)
                one.state = EventState.Skipped;
    }

    /// <summary>
    /// Moves the head by that many seconds, also while the timeline or the game is paused. Everything on the way happens within
    /// the call, so a very large number ends the timeline.
    /// </summary>
    public void Advance(float seconds) => Move(seconds);

    /// <summary>The object that a track of that name moves, else one of the world.</summary>
    public SceneObject? Find(string name) =>
        tracks.FirstOrDefault(t => t.affectedObjectPath == name)?.affectedObject ?? SceneObject.Find(name);

    /// <summary>It plays, and has not moved in this frame.</summary>
    internal bool isDue => isPlaying && _stepFrame != Clock.frame;

    /// <summary>The frame that starts it shows its first moment.</summary>
    internal void Step()
    {
        _stepFrame = Clock.frame;
        Move(_startFrame == Clock.frame ? 0 : Clock.delta * playbackRate);
    }

    void Move(float way)
    {
        var (moves, length) = (++_moves, duration);
        var target = Math.Clamp(_head + way, 0, length);
        _hasRun = true;
        if (way < 0)
            GoBack(target);
        else
            GoOn(target, moves);
        if (moves != _moves)
            return;

        _head = target;
        foreach (var one in events)
        {
            if (one.state == EventState.Active)
                one.RunProcess(moves, _head);
            if (moves != _moves)
                return;
        }
        if (way > 0 ? _head >= length : way < 0 && _head <= 0)
            End(way > 0);
    }

    /// <summary>Fires and ends events in the order of their moments.</summary>
    void GoOn(float target, int moves)
    {
        while (moves == _moves)
        {
            TimelineEvent? next = null;
            var moment = float.MaxValue;
            foreach (var one in events)
            {
                var at = one.state switch { EventState.Waiting => Math.Max(one.fireTime, _head), EventState.Active => Math.Max(one.end, _head), _ => float.MaxValue };
                if (at < moment && at <= target)
                    (next, moment) = (one, at);
            }
            if (next == null)
                return;

            _head = moment;
            if (next.state == EventState.Waiting)
            {
                next.state = EventState.Active;
                next.Run(nameof(TimelineEvent.Fire), static e => e.Fire());
                if (moves == _moves)
                    next.RunProcess(moves, _head);
            }
            else
            {
                next.state = EventState.Done;
                if (next.duration > 0)
                    next.RunProcess(moves, next.end);
                next.Run(nameof(TimelineEvent.Ended), static e => e.Ended());
            }
        }
    }

    /// <summary>Undoes what lies behind the new time, the latest first; what the head enters from behind goes on again.</summary>
    void GoBack(float target)
    {
        for (var i = events.Length - 1; i >= 0; i--)
        {
            var one = events[i];
            if (one.fireTime > target || one.fireTime == target && target == 0)
            {
                var had = one.state;
                one.state = EventState.Waiting;
                if (had is EventState.Active or EventState.Done)
                    one.Run(nameof(TimelineEvent.Undo), static e => e.Undo());
            }
            else if (one.end > target && one.state is not EventState.Active)
            {
                // Backwards too an event fires before it is processed.
                var had = one.state;
                one.state = isPlaying ? EventState.Active : had == EventState.Done ? EventState.Active : EventState.Waiting;
                if (had != EventState.Done && one.state == EventState.Active)
                    one.Run(nameof(TimelineEvent.Fire), static e => e.Fire());
            }
        }
    }

    void End(bool atEnd)
    {
        if (isLooping)
        {
            Rewind();
            if (!atEnd)
                _head = duration;
        }
        else
            isPlaying = false;
        Tell(nameof(onFinished), onFinished);
    }

    /// <summary>Makes all events ready for another turn, without telling them.</summary>
    void Rewind()
    {
        _head = 0;
        foreach (var one in events)
            one.state = EventState.Waiting;
    }

    void Each(EventState state, string hook, Action<TimelineEvent> call)
    {
        foreach (var one in events)
            if (one.state == state)
                one.Run(hook, call);
    }

    void Tell(string name, Action<Timeline>? listeners)
    {
        try
        {
            listeners?.Invoke(this);
        }
        catch (Exception e)
        {
            World.Report(this, name, e);
        }
    }
}

/// <summary>Moves all timelines once a frame.</summary>
sealed class TimelineRunner : FramePart
{
    public readonly List<Timeline> timelines = [];

    public override FrameStep step => FrameStep.Timelines;

    public override void Run()
    {
        // One that ends may hide itself or begin another, whose first moment belongs to this frame, too: else the picture between them would be of neither.
        while (timelines.FindLast(static one => one.isDue) is { } next)
            next.Step();
    }
}
