namespace Game.Fight.Special.Attacks;

/// <summary>The commands that are allowed in one state of a boxer.</summary>
public sealed class StateCommandSet
{
    [Chief] public string _Name = "";
    public CommandID[] _Commands = [];

    [Runtime] public readonly HashSet<CommandID> commands = [];

    public string name => _Name;

    public bool this[CommandID id] => commands.Contains(id);

    public void Init() => commands.UnionWith(_Commands);
}

/// <summary>Which commands belong to which state, by the state's name.</summary>
public sealed class StateCommandTable
{
    public string _Name = "", _Desc = "";
    public StateCommandSet[] _tables = [];

    Dictionary<string, StateCommandSet>? stateCommands;

    public StateCommandSet? this[string stateName] => stateCommands?.GetValueOrDefault(stateName);

    /// <summary>Works once. A repeated name is an error of the content.</summary>
    public void Init()
    {
        if (stateCommands != null)
            return;
        stateCommands = [];
        foreach (var set in _tables)
        {
            set.Init();
            stateCommands.Add(set._Name, set);
        }
    }

    public bool Contains(string stateName, CommandID command) => this[stateName]?[command] ?? false;
}
