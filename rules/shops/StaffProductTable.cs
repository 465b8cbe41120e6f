namespace Rules.Shops;

/// <summary>Members of the staff for hire.</summary>
public sealed class StaffProductContainer : TableContainer;
