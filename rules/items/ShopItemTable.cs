namespace Rules.Items;

/// <summary>Items that only shops know.</summary>
public sealed class ShopItemContainer : TableContainer;
