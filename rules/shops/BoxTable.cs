namespace Rules.Shops;

/// <summary>What boxes contain.</summary>
public sealed class BoxContainer : TableContainer;
