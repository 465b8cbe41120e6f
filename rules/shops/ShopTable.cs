namespace Rules.Shops;

/// <summary>All products with their prices.</summary>
public sealed class ShopContainer : TableContainer;
