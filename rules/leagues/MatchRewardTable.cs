namespace Rules.Leagues;

/// <summary>What a match pays.</summary>
public sealed class MatchRewardContainer : TableContainer;
