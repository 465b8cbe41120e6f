namespace Rules.Shops;

/// <summary>Products that pay out day by day.</summary>
public sealed class AttendanceProductContainer : TableContainer;
