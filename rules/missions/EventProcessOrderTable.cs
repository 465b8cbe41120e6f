namespace Rules.Missions;

/// <summary>The order in which the lobby tells its news.</summary>
public sealed class EventProcessOrderContainer : TableContainer;
