namespace Rules.Items;

/// <summary>The parts of costumes.</summary>
public sealed class CostumeItemContainer : TableContainer;
