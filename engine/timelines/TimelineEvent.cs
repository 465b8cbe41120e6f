namespace Engine;

/// <summary>
/// Something that happens at its time in a timeline. Files name it by its class or its <see cref="NamedAttribute">name</see>,
/// with its <see cref="ChiefAttribute">chief</see> field behind it.
/// </summary>
public abstract class TimelineEvent : SceneComponent
{
    /// <summary>Seconds from the timeline's start. Both may change while it plays.</summary>
    [Named("at")] public float fireTime;
    [Named("for")] public float duration;

    TimelineTrack? _track;
    Timeline? _timeline;
    (int move, float head) _processed;

    protected Timeline timeline => _timeline ??= sceneObject.GetAbove<Timeline>()!;
    protected TimelineTrack track => _track ??= sceneObject.Get<TimelineTrack>()!;

    /// <summary>What its track moves; null while nobody named an object that exists.</summary>
    protected SceneObject? affectedObject => track.affectedObject;

    /// <summary>The timeline is made, and all its tracks are known.</summary>
    public virtual void Built() { }

    /// <summary>The head reaches the fire time; <see cref="Process"/> follows.</summary>
    public virtual void Fire() { }

    /// <summary>Each frame inside the event, and once more at its end.</summary>
    public virtual void Process(float sinceFire) { }
    public virtual void Paused() { }
    public virtual void Resumed() { }

    /// <summary>The head passes its end.</summary>
    public virtual void Ended() { }

    /// <summary>The timeline was stopped after this event had fired.</summary>
    public virtual void Stopped() { }

    /// <summary>The head went back before the event.</summary>
    public virtual void Undo() { }

    internal EventState state { get; set; }

    internal float end => fireTime + Math.Max(0, duration);

    /// <summary>One that fails is logged, and the timeline goes on.</summary>
    internal void Run(string hook, Action<TimelineEvent> call)
    {
        try
        {
            call(this);
        }
        catch (Exception e)
        {
            World.Report(this, hook, e);
        }
    }

    /// <summary>Once for each place to which a move brings the head.</summary>
    internal void RunProcess(int move, float head)
    {
        if (_processed == (move, head))
            return;
        _processed = (move, head);
        try
        {
            Process(head - fireTime);
        }
        catch (Exception e)
        {
            World.Report(this, nameof(Process), e);
        }
    }
}

/// <summary>Skipped: the head jumped over it while the timeline stood.</summary>
enum EventState { Waiting, Active, Done, Skipped }
