namespace Rules.Clans;

/// <summary>Which clans meet.</summary>
public sealed class ClanBattleMatchingContainer : TableContainer;
