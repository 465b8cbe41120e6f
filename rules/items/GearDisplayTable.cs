namespace Rules.Items;

/// <summary>The show-cases of gear.</summary>
public sealed class GearDisplayContainer : TableContainer;
