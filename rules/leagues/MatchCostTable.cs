namespace Rules.Leagues;

/// <summary>What a match costs.</summary>
public sealed class MatchCostContainer : TableContainer;
