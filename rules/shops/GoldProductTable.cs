namespace Rules.Shops;

/// <summary>Gold for sale.</summary>
public sealed class GoldProductContainer : TableContainer;
