namespace Rules.Items;

/// <summary>Goods for real money.</summary>
public sealed class InAppItemContainer : TableContainer;
