namespace Rules.Missions;

/// <summary>The mission passes, their levels and missions.</summary>
public sealed class MissionPassContainer : TableContainer;
