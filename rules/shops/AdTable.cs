namespace Rules.Shops;

/// <summary>What a watched advertisement gives.</summary>
public sealed class AdContainer : TableContainer;
