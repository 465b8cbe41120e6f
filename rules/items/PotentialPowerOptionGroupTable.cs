namespace Rules.Items;

/// <summary>The options of hidden power.</summary>
public sealed class PotentialPowerOptionGroupContainer : TableContainer;
