namespace Engine;

// What steers a graph: time, calls, events, variables.

/// <summary><c>wait: 0.3</c>, or with <c>upTo: 0.8</c> some time between the two.</summary>
[Named("wait")]
sealed class WaitAction : GraphAction
{
    [Chief] public GraphValue<float> seconds;
    public GraphValue<float> upTo;
    public bool realTime;
    double _end;

    double now => realTime ? Clock.realTime : Clock.time;

    public override void OnEnter()
    {
        var wait = upTo.value > seconds.value ? RandomSource.main.Range(seconds.value, upTo.value) : seconds.value;
        _end = now + wait;
        if (wait <= 0)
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

/// <summary><c>until: $x > 3</c> waits until that holds, and may then send the event of "then".</summary>
[Named("until")]
sealed class UntilAction : GraphAction
{
    [Chief] public GraphCondition condition = null!;
    [Named("then")] public string whenTrue = "";

    public override void OnEnter() => EachFrame();

    public override void EachFrame()
    {
        if (!condition.isTrue)
            return;

        Fire(whenTrue);
        Finish();
    }
}

/// <summary><c>pick: { jab: 3, hook: $hooks }</c> sends one of the events, by weight.</summary>
[Named("pick")]
sealed class PickAction : GraphAction
{
    [Chief] public Dictionary<string, GraphValue<float>> weights = [];

    public override void OnEnter()
    {
        var place = RandomSource.main.GetRandomWeightedIndex([.. weights.Values.Select(weight => weight.value)]);
        if (place >= 0 && place < weights.Count)
            Fire(weights.Keys.ElementAt(place));
        Finish();
    }
}

/// <summary><c>chance: 0.3</c> sends the event of "then" three times out of ten, else that of "else".</summary>
[Named("chance")]
sealed class ChanceAction : GraphAction
{
    [Chief] public GraphValue<float> chance;
    [Named("then")] public string whenTrue = "";
    [Named("else")] public string whenFalse = "";

    public override void OnEnter()
    {
        Fire(RandomSource.main.Range(0f, 1f) < chance.value ? whenTrue : whenFalse);
        Finish();
    }
}
