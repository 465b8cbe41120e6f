namespace Rules.Items;

/// <summary>Gear that is stronger when worn together.</summary>
public sealed class GearSetContainer : TableContainer;
