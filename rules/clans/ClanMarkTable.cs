namespace Rules.Clans;

/// <summary>The emblems of a clan.</summary>
public sealed class ClanMarkContainer : TableContainer;
