namespace Rules.Shops;

/// <summary>Products that stand in no shop.</summary>
public sealed class NonShopProductContainer : TableContainer;
