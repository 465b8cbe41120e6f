namespace Rules.Shops;

/// <summary>Boxes with costumes for sale.</summary>
public sealed class CostumeBoxProductContainer : TableContainer;
