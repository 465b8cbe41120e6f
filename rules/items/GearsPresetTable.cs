namespace Rules.Items;

/// <summary>Ready-made sets of gear for opponents.</summary>
public sealed class GearsPresetContainer : TableContainer;
