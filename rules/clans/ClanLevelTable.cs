namespace Rules.Clans;

/// <summary>The levels of a clan.</summary>
public sealed class ClanLevelContainer : TableContainer;
