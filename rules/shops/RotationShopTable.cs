namespace Rules.Shops;

/// <summary>The shelves of the rotating shop.</summary>
public sealed class RotationShopContainer : TableContainer;
