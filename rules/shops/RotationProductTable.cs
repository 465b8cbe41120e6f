namespace Rules.Shops;

/// <summary>What the rotating shop can offer.</summary>
public sealed class RotationProductContainer : TableContainer;
