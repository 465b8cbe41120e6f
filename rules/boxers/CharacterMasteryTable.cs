namespace Rules.Boxers;

/// <summary>What a boxer learns by fighting.</summary>
public sealed class CharacterMasteryContainer : TableContainer;
