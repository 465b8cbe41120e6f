namespace Rules.Items;

/// <summary>Looks for gloves.</summary>
public sealed class GloveCostumeContainer : TableContainer;
