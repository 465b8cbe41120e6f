namespace Rules.Shops;

/// <summary>Products that last for some days.</summary>
public sealed class TermProductContainer : TableContainer;
