namespace Rules.Leagues;

/// <summary>The bets of the master league.</summary>
public sealed class GamePredictionByTierContainer : TableContainer;
