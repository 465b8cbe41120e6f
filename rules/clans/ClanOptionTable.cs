namespace Rules.Clans;

/// <summary>What a clan gives its members.</summary>
public sealed class ClanOptionContainer : TableContainer;
