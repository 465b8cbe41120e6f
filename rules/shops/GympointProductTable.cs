namespace Rules.Shops;

/// <summary>Gym points for sale.</summary>
public sealed class GympointProductContainer : TableContainer;
