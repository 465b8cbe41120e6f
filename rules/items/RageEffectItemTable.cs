namespace Rules.Items;

/// <summary>Effects of a boxer in rage.</summary>
public sealed class RageEffectItemContainer : TableContainer;
