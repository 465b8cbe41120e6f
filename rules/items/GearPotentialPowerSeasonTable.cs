namespace Rules.Items;

/// <summary>The seasons of hidden power.</summary>
public sealed class GearPotentialPowerSeasonContainer : TableContainer;
