namespace Rules.Leagues;

/// <summary>The times and bets of the daily tournament.</summary>
public sealed class TournamentMatchContainer : TableContainer;
