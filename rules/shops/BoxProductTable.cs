namespace Rules.Shops;

/// <summary>Boxes for sale.</summary>
public sealed class BoxProductContainer : TableContainer;
