namespace Rules.Shops;

/// <summary>The order of the shop's tabs and shelves.</summary>
public sealed class ShopOrderContainer : TableContainer;
