namespace Rules.Leagues;

/// <summary>What master coins buy.</summary>
public sealed class MasterLeagueShopContainer : TableContainer;
