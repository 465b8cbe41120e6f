namespace Engine;

// What steers a graph: time, calls, events, variables.

[Named("wait")]
sealed class WaitAction : GraphAction
{
    [Chief] public GraphValue<float> seconds;
    public bool realTime;
    double _end;

    double now => realTime ? Clock.realTime : Clock.time;

    public override void OnEnter()
    {
        _end = now + seconds.value;
        if (seconds.value <= 0)
            Finish();
    }

    public override void EachFrame()
    {
        if (now >= _end - 0.0001)
            Finish();
    }
}

/// <summary><c>call: Node.Method(1, $x)</c>; the answer can be stored.</summary>
[Named("call")]
sealed class CallAction : GraphAction
{
    [Chief] public GraphCall call = null!;
    public string store = "";

    public override void OnEnter()
    {
        if (!call.TryRun(owner, out var result))
            Warn($"nobody has a method {call.method}");
        else if (store.Length > 0)
        {
            if (graph.variables.Find(store.TrimStart('$')) is { } variable && variable.type.IsInstanceOfType(result))
                variable.boxed = result;
            else
                Warn($"{call.method} answers nothing for the variable {store}");
        }
        Finish();
    }
}

/// <summary>Sends an event to the own graph, or to those of another object.</summary>
[Named("send")]
sealed class SendAction : GraphAction
{
    [Chief] public GraphValue<string> eventName;
    public GraphValue<SceneObject?> to;

    public override void OnEnter()
    {
        if (to.isNone)
            Fire(eventName.value);
        else if (to.value is { } other && other != null)
            other.SendToGraphs(eventName.value);
        Finish();
    }
}

[Named("set")]
sealed class SetAction : GraphAction
{
    [Chief] public GraphChanges changes = null!;

    public override void OnEnter()
    {
        changes.Make();
        Finish();
    }
}

/// <summary><c>if: $x > 3</c> sends the event of "then" or "else", if there is one.</summary>
[Named("if")]
sealed class IfAction : GraphAction
{
    [Chief] public GraphCondition condition = null!;
    [Named("then")] public string whenTrue = "";
    [Named("else")] public string whenFalse = "";

    public override void OnEnter()
    {
        Fire(condition.isTrue ? whenTrue : whenFalse);
        Finish();
    }
}

/// <summary><c>pick: { jab: 3, hook: 1 }</c> sends one of the events; the first comes three times as often.</summary>
[Named("pick")]
sealed class PickAction : GraphAction
{
    [Chief] public Dictionary<string, float> weights = [];

    public override void OnEnter()
    {
        var place = RandomSource.main.WeightedIndex([.. weights.Values]);
        if (place >= 0 && place < weights.Count)
            Fire(weights.Keys.ElementAt(place));
        Finish();
    }
}
