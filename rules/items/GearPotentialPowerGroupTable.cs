namespace Rules.Items;

/// <summary>The groups of hidden power.</summary>
public sealed class GearPotentialPowerGroupContainer : TableContainer;
