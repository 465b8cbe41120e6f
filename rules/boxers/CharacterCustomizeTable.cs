namespace Rules.Boxers;

/// <summary>The faces, hairs and skins that a new boxer can be made of.</summary>
public sealed class CharacterCustomizeContainer : TableContainer;
