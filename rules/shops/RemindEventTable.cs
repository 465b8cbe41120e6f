namespace Rules.Shops;

/// <summary>Offers that come back to mind.</summary>
public sealed class RemindEventContainer : TableContainer;
