namespace Game.UI.Framework.Tasks;

/// <summary>Higher ones run first.</summary>
public enum SerialTaskPriority
{
    ShowToast = 0,
    ClosedLeague = 1,
    Default = 2,
    ArcadeSequence = 3,
    SubscriptionPopup = 4,
    CRMPopup = 5,
    CommonGuidePopup = 6,
    DefenseRecordPopup = 7,
    IAPLoginRestorePopup = 8,
    EventNotice = 9,
}

/// <summary>Something that wants to appear by itself, and waits until nothing else does.</summary>
/// <param name="trigger">None: it may begin at once.</param>
public class SerialTask(SerailTaskTrigger? trigger, SerialTaskPriority priority)
{
    public SerialTaskPriority priority { get; } = priority;
    public bool isFiredTrigger => trigger?.isFired ?? true;

    public virtual void OnBegin()
    {
    }

    /// <summary>In each frame; false when it is done.</summary>
    public virtual bool OnRun() => true;

    public virtual void OnFinish()
    {
    }

    /// <summary>In each frame, while it waits too.</summary>
    public virtual void Update() => trigger?.Update();
}

/// <summary>Over as soon as it has begun.</summary>
public sealed class InstantTask(SerailTaskTrigger? trigger, SerialTaskPriority priority, Action beginEvent) : SerialTask(trigger, priority)
{
    public override void OnBegin() => beginEvent();

    public override bool OnRun() => false;
}

/// <summary>Keeps the others waiting until a newly entered screen has settled.</summary>
public sealed class ToastTask(SerailTaskTrigger? trigger, SerialTaskPriority priority) : SerialTask(trigger, priority)
{
    GameType _mode;

    public override void OnBegin() => _mode = NextGameModeTrigger.Now;

    public override bool OnRun() => NextGameModeTrigger.Now == _mode && (UIWaitResponse.waiting || EndTutorialTrigger.IsTeaching);
}
