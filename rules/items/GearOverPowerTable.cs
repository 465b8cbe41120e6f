namespace Rules.Items;

/// <summary>How gear is pushed beyond its limit.</summary>
public sealed class GearOverPowerContainer : TableContainer;
