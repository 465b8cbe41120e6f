namespace Engine;

/// <summary>
/// Something that a graph does while it is in a state. Files name it by its class or its <see cref="NamedAttribute">name</see>,
/// with its <see cref="ChiefAttribute">chief</see> field behind it.
/// </summary>
public abstract class GraphAction
{
    /// <summary>Waits until all actions before it are done. The others of a state start together.</summary>
    public bool after;

    [Runtime] protected StateGraph graph { get; private set; } = null!;
    protected SceneObject owner => graph.sceneObject;

    internal bool hasEntered { get; private set; }
    internal bool isFinished { get; private set; }

    /// <summary>Puts the fields to their defaults, before the file sets them.</summary>
    public virtual void Reset() { }
    public virtual void OnEnter() { }

    /// <summary>Until it is finished.</summary>
    public virtual void EachFrame() { }
    public virtual void LateFrame() { }
    public virtual void OnExit() { }

    protected void Finish()
    {
        if (!hasEntered || isFinished)
            return;
        isFinished = true;
        graph.Continue();
    }

    /// <summary>Sends an event to the own graph; without a name nothing happens.</summary>
    protected void Fire(string? eventName)
    {
        if (!string.IsNullOrEmpty(eventName))
            graph.SendEvent(eventName);
    }

    protected void Warn(string message) => Log.Warning($"{graph.name}, {graph.stateName}, {GetType().Name}: {message}");

    internal void BelongTo(StateGraph graph) => this.graph = graph;

    internal void Enter()
    {
        (hasEntered, isFinished) = (true, false);
        Run(nameof(OnEnter), static a => a.OnEnter());
    }

    internal void Exit()
    {
        if (!hasEntered)
            return;
        hasEntered = false;
        Run(nameof(OnExit), static a => a.OnExit());
    }

    /// <summary>One that fails counts as finished, so that the graph does not wait for it for ever.</summary>
    internal void Run(string hook, Action<GraphAction> call)
    {
        try
        {
            call(this);
        }
        catch (Exception e)
        {
            World.Report(this, hook, e);
            Finish();
        }
    }
}
