namespace Rules.Boxers;

/// <summary>The boxers that are the same for everybody.</summary>
public sealed class PublicCharacterContainer : TableContainer;
