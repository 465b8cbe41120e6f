namespace Rules.Shops;

/// <summary>Personal offers that belong together.</summary>
public sealed class GroupCRMContainer : TableContainer;
