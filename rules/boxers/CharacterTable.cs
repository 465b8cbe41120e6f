namespace Rules.Boxers;

/// <summary>The boxers that can be played.</summary>
public sealed class CharacterContainer : TableContainer;
