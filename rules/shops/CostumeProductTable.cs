namespace Rules.Shops;

/// <summary>Costumes for sale.</summary>
public sealed class CostumeProductContainer : TableContainer;
