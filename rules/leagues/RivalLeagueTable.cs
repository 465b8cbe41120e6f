namespace Rules.Leagues;

/// <summary>The grades, seasons and gifts of the rival league.</summary>
public sealed class RivalLeagueContainer : TableContainer;
