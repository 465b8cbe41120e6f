namespace Rules.Items;

/// <summary>The tabs of hidden power.</summary>
public sealed class GearPotentialPowerTapContainer : TableContainer;
