namespace Rules.Leagues;

/// <summary>What the master league pays.</summary>
public sealed class MasterLeagueRewardContainer : TableContainer;
