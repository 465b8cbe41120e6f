namespace Rules.Items;

/// <summary>What gear can do.</summary>
public sealed class GearOptionContainer : TableContainer;
