namespace Engine;

/// <summary>
/// Runs a graph of states: events lead from one to the next, and each does its actions while it lasts. The same graph can run
/// on many objects, and an object can run several.
/// </summary>
public sealed class StateGraph : SceneComponent
{
    const int MostTransitions = 1000;

    readonly Dictionary<GraphPlan.State, GraphAction[]> _actions = [];
    readonly Queue<(string name, int visit)> _events = [];
    readonly Queue<string> _last = [];
    GraphVariables? _variables;
    GraphReader? _reader;
    GraphPlan.State? _state;
    GraphAction[] _now = [];
    string? _name;
    int _visit;
    bool _hasStarted, _isMoving, _isEntering;

    /// <summary>What it runs.</summary>
    [Chief] public GraphPlan? plan { get; set; }

    public string name { get => _name ?? plan?.name ?? ""; set => _name = value; }

    /// <summary>Of the active state; empty while the graph is off.</summary>
    public string stateName => _state?.name ?? "";

    /// <summary>They keep their values while the graph is off.</summary>
    public GraphVariables variables => _variables ??= plan?.MakeVariables() ?? new();

    /// <summary>Variables that all graphs see, listed in <c>content/globals.yaml</c>.</summary>
    public static GraphVariables globals => World.exists ? World.current.graphVariables : _noGlobals;

    /// <summary>Writes the names of the states beside their objects, for developers.</summary>
    public static bool showStates { get; set; }

    static readonly GraphVariables _noGlobals = new();

    public bool Defines(string eventName) => plan?.Defines(eventName) == true;

    /// <summary>
    /// Acts within the call. One that an action of a new state sends on entering waits until all of them have entered, and is
    /// handled before the outermost call returns. An unknown event does nothing, and so does any event while the graph is off.
    /// </summary>
    public void SendEvent(string eventName)
    {
        // Before its start a graph collects what it is told.
        if (_state == null && (_hasStarted || !enabled))
            return;
        _events.Enqueue((eventName, -1));
        HandleEvents();
    }

    protected override void Started()
    {
        _hasStarted = true;
        Begin();
    }

    protected override void Enabled()
    {
        if (_hasStarted)
            Begin();
    }

    protected override void Disabled()
    {
        Leave();
        _state = null;
        _events.Clear();
    }

    protected override void EachFrame() => EachAction(nameof(EachFrame), static a => a.EachFrame());
    protected override void LateFrame() => EachAction(nameof(LateFrame), static a => a.LateFrame());

    protected override void DrawOverlay()
    {
        if (!showStates || Camera.main is not { } eye || eye.WorldToScreen(transform.position) is not { Z: > 0 } place)
            return;
        // Several graphs of one object stand below each other.
        var line = sceneObject.AllOn<StateGraph>().IndexOf(this);
        ScreenOverlay.Label(new(place.X, Backend.graphics.height - place.Y + line * 20, 400, 20), $"{name}: {stateName}");
    }

    void Begin()
    {
        if (plan == null)
            return;
        _isMoving = true;
        Enter(plan.start);
        _isMoving = false;
        HandleEvents();
    }

    void HandleEvents()
    {
        if (_isMoving || _state == null)
            return;

        _isMoving = true;
        var way = 0;
        try
        {
            while (_events.TryDequeue(out var next))
            {
                // "Finished" counts only for the visit that it ended.
                if (next.visit >= 0 && next.visit != _visit || plan!.Next(_state, next.name) is not { } state)
                    continue;
                if (++way > MostTransitions - 10)
                    _last.Enqueue(state.name);
                if (way > MostTransitions)
                {
                    Log.Error($"The graph {name} of '{sceneObject.path}' runs in circles: {string.Join(", ", _last.TakeLast(10))}");
                    enabled = false;
                    return;
                }
                Leave();
                Enter(state);
            }
        }
        finally
        {
            _isMoving = false;
            _last.Clear();
        }
    }

    void Leave()
    {
        var actions = _now;
        _now = [];
        _visit++;
        foreach (var action in actions)
            action.Exit();
    }

    void Enter(GraphPlan.State state)
    {
        _state = state;
        _visit++;
        if (!_actions.TryGetValue(state, out var actions))
            _actions[state] = actions = [.. state.actions.Select(Make).OfType<GraphAction>()];
        _now = actions;
        Continue();
    }

    GraphAction? Make(DataValue source)
    {
        try
        {
            return (GraphAction)(_reader ??= new(this, variables)).ReadObject(typeof(GraphAction), source);
        }
        catch (ContentException fault)
        {
            Log.Error(fault.Message);
            return null;
        }
    }

    /// <summary>Enters the actions whose turn it is, and ends the state's work when all are done.</summary>
    internal void Continue()
    {
        if (_isEntering)
            return;

        // What they send waits until all of them have entered.
        var (actions, visit, wasMoving) = (_now, _visit, _isMoving);
        (_isEntering, _isMoving) = (true, true);
        for (var i = 0; i < actions.Length && visit == _visit; i++)
        {
            if (actions[i].hasEntered)
                continue;
            if (actions[i].after && !AreFinished(actions, i))
                break;
            actions[i].Enter();
        }
        (_isEntering, _isMoving) = (false, wasMoving);

        if (visit == _visit && actions.Length > 0 && AreFinished(actions, actions.Length))
            _events.Enqueue((GraphPlan.Finished, visit));
        HandleEvents();
    }

    static bool AreFinished(GraphAction[] actions, int count)
    {
        for (var i = 0; i < count; i++)
            if (!actions[i].isFinished)
                return false;
        return true;
    }

    void EachAction(string hook, Action<GraphAction> call)
    {
        var (actions, visit) = (_now, _visit);
        for (var i = 0; i < actions.Length && visit == _visit; i++)
            if (actions[i] is { hasEntered: true, isFinished: false })
                actions[i].Run(hook, call);
    }

    /// <summary>"self", a node below or beside the owner, or any object of the world.</summary>
    internal SceneObject? Find(DataValue path) => path.text switch
    {
        "" => null,
        "self" => sceneObject,
        var name => transform.FindRecursively(name)?.sceneObject ?? SceneObject.Find(name),
    };

    /// <summary>The key <c>graph</c> of a node: one graph by path, or a list of them.</summary>
    [Named("graph")]
    static void Read(TemplateNode node, DataValue value)
    {
        foreach (var path in value.isList ? value.list : [value])
            node.Set(node.Add(typeof(StateGraph)), nameof(plan), path);
    }
}

partial class SceneObject
{
    /// <summary>Sends an event to all graphs of the object. Answers how many there were.</summary>
    public int SendToGraphs(string eventName)
    {
        var heard = 0;
        foreach (var graph in AllOn<StateGraph>())
        {
            graph.SendEvent(eventName);
            heard++;
        }
        return heard;
    }
}
