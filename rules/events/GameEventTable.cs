namespace Rules.Events;

/// <summary>How a kind of event is shown.</summary>
public sealed class GameEventData
{
    public string EventType = "";
    public string Name = "";
    public string Icon = "";
}

/// <summary>Events that the server alone knows.</summary>
[XmlOption(Invalid)]
public sealed class GameEventContainer : TableContainer
{
    [Rows("GameEvents")] public List<GameEventData> items = [];
}
