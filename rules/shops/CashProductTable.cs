namespace Rules.Shops;

/// <summary>Diamonds for sale.</summary>
public sealed class CashProductContainer : TableContainer;
