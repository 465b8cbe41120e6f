namespace Rules.Items;

/// <summary>Gear of which a player may choose one.</summary>
public sealed class GearSelectContainer : TableContainer;
