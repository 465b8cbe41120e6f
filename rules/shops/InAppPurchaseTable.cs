namespace Rules.Shops;

/// <summary>Products for real money and their names in the stores.</summary>
public sealed class InAppPurchaseContainer : TableContainer;
