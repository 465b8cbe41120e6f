namespace Rules.Missions;

/// <summary>What the banners of the lobby lead to.</summary>
public sealed class EventTractionDataContainer : TableContainer;
