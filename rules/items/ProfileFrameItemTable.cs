namespace Rules.Items;

/// <summary>Frames for a profile picture.</summary>
public sealed class ProfileFrameItemContainer : TableContainer;
