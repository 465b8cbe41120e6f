namespace Rules.Items;

/// <summary>What it costs to change an option.</summary>
public sealed class GearOptionChangeContainer : TableContainer;
