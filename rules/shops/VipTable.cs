namespace Rules.Shops;

/// <summary>The sponsors and what their grades give.</summary>
public sealed class VipContainer : TableContainer;
