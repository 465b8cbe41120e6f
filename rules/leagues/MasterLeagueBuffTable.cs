namespace Rules.Leagues;

/// <summary>The handicaps and helps of the master league.</summary>
public sealed class MasterLeagueBuffContainer : TableContainer;
