namespace Rules.Leagues;

/// <summary>The divisions of the league, their ranks and gifts.</summary>
public sealed class DivisionLeagueContainer : TableContainer;
