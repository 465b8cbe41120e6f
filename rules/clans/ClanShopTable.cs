namespace Rules.Clans;

/// <summary>What clan coins buy.</summary>
public sealed class ClanShopContainer : TableContainer;
