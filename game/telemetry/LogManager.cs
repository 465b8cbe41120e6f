namespace Game.Telemetry;

/// <summary>
/// Takes what the player does and hands it to the log tools. Calls never wait; what is logged before the tools exist goes to
/// them once they do.
/// </summary>
public sealed partial class LogManager
{
    static LogManager? _instance;

    readonly Queue<(LogBase.ActionName Name, string[] Args)> queueActions = [];

    public static LogManager instance => _instance ??= new LogManager();

    public List<LogBase> LogBaseList { get; } = [];

    /// <summary>Whether the tools exist.</summary>
    public bool available { get; private set; }

    public static void UserAction(LogBase.ActionName action, params string[] args)
    {
        if (!instance.available)
        {
            instance.queueActions.Enqueue((action, args));
            return;
        }

        foreach (var tool in instance.LogBaseList)
            tool.UserAction(action, args);
    }

    /// <summary>A name that is no action is dropped.</summary>
    public static void UserAction(string? actionName, params string[] args)
    {
        if (Enum.TryParse<LogBase.ActionName>(actionName, out var action) && $"{action}" == actionName)
            UserAction(action, args);
    }

    /// <summary>Begins with the tools that the game has.</summary>
    public void Init()
    {
        if (!available)
            Start([new GameLogTool(), .. FunnulLogTool.Create() is { } funnel ? (LogBase[])[funnel] : []]);
    }

    /// <summary>Starts handing over, oldest action first.</summary>
    public void Start(params IEnumerable<LogBase> tools)
    {
        LogBaseList.AddRange(tools);
        available = true;
        while (queueActions.TryDequeue(out var action))
            UserAction(action.Name, action.Args);
    }
}
