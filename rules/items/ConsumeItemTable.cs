namespace Rules.Items;

/// <summary>Items that are used up.</summary>
public sealed class ConsumeItemContainer : TableContainer;
