namespace Rules.Missions;

/// <summary>The goals that everybody sees.</summary>
public sealed class PublicTargetContainer : TableContainer;
