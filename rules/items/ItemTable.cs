namespace Rules.Items;

/// <summary>Items of no other table.</summary>
public sealed class ItemContainer : TableContainer;
