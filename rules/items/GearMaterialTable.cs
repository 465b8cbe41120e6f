namespace Rules.Items;

/// <summary>What gear is improved with.</summary>
public sealed class GearMaterialContainer : TableContainer;
