namespace Rules.Shops;

/// <summary>The season pass as a product.</summary>
public sealed class SeasonPassProductContainer : TableContainer;
