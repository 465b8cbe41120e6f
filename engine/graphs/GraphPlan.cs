namespace Engine;

/// <summary>A graph as its file describes it. All objects that run it share this; each has its own actions and variables.</summary>
public sealed class GraphPlan : IAsset<GraphPlan>
{
    /// <summary>What a graph tells itself when all actions of a state are done.</summary>
    public const string Finished = "FINISHED";

    readonly Dictionary<string, State> _states = [];
    readonly Dictionary<string, State> _always = [];

    GraphPlan(string name, DataValue file)
    {
        this.name = name;
        foreach (var (key, value) in file.map)
            if (key is not ("variables" or "start" or "always" or "states"))
                throw value.Fault($"{name}: a graph has no {key}{Nearest.Hint(key, ["variables", "start", "always", "states"])}");

        variables = file["variables"]?.map ?? [];
        foreach (var (state, value) in file["states"]?.map ?? [])
            _states[state] = new(state, value);
        foreach (var (state, value) in file["states"]?.map ?? [])
            foreach (var (key, next) in value.map)
                if (key != "do")
                    _states[state].next[key] = Find(next);
        foreach (var (key, next) in file["always"]?.map ?? [])
            _always[key] = Find(next);
        start = Find(file["start"] ?? throw file.Fault($"{name}: a graph needs a state to 'start' with"));

        if (ContentCheck.isRunning)
            CheckActions();
    }

    public string name { get; }
    internal IReadOnlyList<KeyValuePair<string, DataValue>> variables { get; }
    internal State start { get; }

    public static GraphPlan Read(AssetFile file) => new(file.name, DataValue.Read(file));

    /// <summary>The state's own way comes first.</summary>
    internal State? Next(State? from, string eventName) =>
        from != null && from.next.TryGetValue(eventName, out var next) ? next : _always.GetValueOrDefault(eventName);

    internal bool Defines(string eventName) => _always.ContainsKey(eventName) || _states.Values.Any(s => s.next.ContainsKey(eventName));

    State Find(DataValue name) =>
        _states.GetValueOrDefault(name.text) ?? throw name.Fault($"{this.name}: there is no state {name}{Nearest.Hint(name.text, _states.Keys)}");

    /// <summary>Makes every action once; otherwise a mistake shows only when somebody gets into that state.</summary>
    void CheckActions()
    {
        var reader = new GraphReader(null, MakeVariables());
        foreach (var state in _states.Values)
            foreach (var action in state.actions)
                reader.ReadObject(typeof(GraphAction), action);
    }

    internal GraphVariables MakeVariables()
    {
        var made = new GraphVariables();
        foreach (var (key, example) in variables)
            made.Declare(key, example);
        return made;
    }

    internal sealed class State(string name, DataValue source)
    {
        public readonly Dictionary<string, State> next = [];
        public string name { get; } = name;
        public IReadOnlyList<DataValue> actions { get; } = source["do"] is { } list ? list.isList ? list.list : [list] : [];
    }
}
