namespace Rules.Leagues;

/// <summary>The tiers of the league.</summary>
public sealed class TierContainer : TableContainer;
