namespace Rules.Items;

/// <summary>The gear that exists.</summary>
public sealed class GearItemContainer : TableContainer;
