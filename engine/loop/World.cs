namespace Engine;

/// <summary>All that lives while one <see cref="GameLoop"/> runs: its objects, their hooks and what waits for a later moment.</summary>
sealed class World
{
    static World? _current;

    readonly HookList _starting = new("Started", Hooks.Started, SceneComponent.RunStarted);
    readonly List<SceneComponent> _dead = [];
    readonly Stack<List<SceneComponent>> _spare = new();
    readonly HashSet<(Type type, string hook, Type cause)> _reported = [];

    /// <summary>Where new objects live. Templates need no world.</summary>
    public static World current => _current ?? throw new InvalidOperationException("No GameLoop runs, and the world begins with one.");
    public static bool exists => _current != null;

    public readonly Registry<SceneObject> objects = new();
    public readonly ComponentSet components = new();
    public readonly HookList eachFrame = new("EachFrame", Hooks.EachFrame, SceneComponent.RunEachFrame);
    public readonly HookList eachFixedStep = new("EachFixedStep", Hooks.EachFixedStep, SceneComponent.RunEachFixedStep);
    public readonly HookList lateFrame = new("LateFrame", Hooks.LateFrame, SceneComponent.RunLateFrame);
    public readonly HookList drawOverlay = new("DrawOverlay", Hooks.DrawOverlay, SceneComponent.RunDrawOverlay);
    public readonly RoutineRunner routines = new();
    public readonly DelayedCalls delayedCalls = new();
    public readonly SceneSet scenes = new();

    /// <summary>Those on the screen, to find the others of a group.</summary>
    public readonly List<UIToggle> toggles = [];

    /// <summary>Those that all graphs share; read when the first one asks.</summary>
    public GraphVariables graphVariables => field ??= GraphVariables.ReadShared();

    /// <summary>Another number whenever an object got another place in the tree.</summary>
    public int treeVersion;

    public static void Begin() => _current = new World();

    /// <summary>Everything still there is destroyed, so that whoever still refers to it sees that it is gone.</summary>
    public static void End()
    {
        if (_current == null)
            return;
        _current.scenes.DropAll();
        _current.RunDestroyed();
        _current = null;
    }

    /// <summary>From now on its hooks run, until it is disabled or hidden.</summary>
    public void Enter(SceneComponent component)
    {
        _starting.Add(component);
        eachFrame.Add(component);
        eachFixedStep.Add(component);
        lateFrame.Add(component);
        drawOverlay.Add(component);
    }

    /// <summary>Starts what is due, and what is made meanwhile.</summary>
    public void RunStarted()
    {
        while (_starting.isWaiting)
        {
            _starting.Run();
            _starting.Clear();
        }
    }

    public void Bury(SceneComponent component) => _dead.Add(component);

    public int deadCount => _dead.Count;

    /// <summary>Runs <c>Destroyed</c> on those who died since there were so many of them.</summary>
    public void RunDestroyed(int from = 0)
    {
        for (var i = from; i < _dead.Count; i++)
            _dead[i].TellDestroyed();
        if (_dead.Count > from)
            _dead.RemoveRange(from, _dead.Count - from);
    }

    /// <summary>Only between frames, when nobody walks through the lists.</summary>
    public void Tidy()
    {
        objects.Tidy();
        components.Tidy();
    }

    /// <summary>An empty list, to be given back.</summary>
    public List<SceneComponent> Borrow() => _spare.TryPop(out var list) ? list : [];

    public void GiveBack(List<SceneComponent> list)
    {
        list.Clear();
        _spare.Push(list);
    }

    /// <summary>Names a failed hook once, however often it fails again.</summary>
    public static void Report(object owner, string hook, Exception cause)
    {
        if (_current == null || _current._reported.Add((owner.GetType(), hook, cause.GetType())))
            Log.Error($"{owner.GetType().Name}.{hook}", cause);
    }
}
