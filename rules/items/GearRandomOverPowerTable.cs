namespace Rules.Items;

/// <summary>Chances to push gear beyond its limit.</summary>
public sealed class GearRandomOverPowerContainer : TableContainer;
