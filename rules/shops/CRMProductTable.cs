namespace Rules.Shops;

/// <summary>What personal offers contain.</summary>
public sealed class CRMProductContainer : TableContainer;
