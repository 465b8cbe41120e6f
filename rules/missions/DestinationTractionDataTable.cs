namespace Rules.Missions;

/// <summary>The places of the game that a button can lead to.</summary>
public sealed class DestinationTractionDataContainer : TableContainer;
