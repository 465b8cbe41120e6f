namespace Rules.Boxers;

/// <summary>Ready-made costumes.</summary>
public sealed class CostumeSetPresetContainer : TableContainer;
