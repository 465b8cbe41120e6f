namespace Rules.Shops;

/// <summary>Products of no other kind.</summary>
public sealed class OtherProductContainer : TableContainer;
