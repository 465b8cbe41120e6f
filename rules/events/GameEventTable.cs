namespace Rules.Events;

/// <summary>Events that the server alone knows.</summary>
[XmlOption(Invalid)]
public sealed class GameEventContainer : TableContainer;
