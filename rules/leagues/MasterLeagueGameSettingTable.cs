namespace Rules.Leagues;

/// <summary>The rules of the master league.</summary>
public sealed class MasterLeagueGameSettingContainer : TableContainer;
