namespace Rules.Leagues;

/// <summary>Extra strength of the master league.</summary>
public sealed class GameModeExtraForceContainer : TableContainer;
