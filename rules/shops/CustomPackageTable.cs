namespace Rules.Shops;

/// <summary>Packages that players put together.</summary>
public sealed class CustomPackageContainer : TableContainer;
