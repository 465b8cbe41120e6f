namespace Rules.Leagues;

/// <summary>What knockout coins buy.</summary>
public sealed class KnockOutShopContainer : TableContainer;
