namespace Rules.Items;

/// <summary>The kinds of things that a player can own.</summary>
public enum GameItemCategory
{
    CONSUME = 0, COSTUME, GEAR, MATERIAL, PROFILE, BIO_GEAR, FRAME, NICKNAME, VICTORY, PROVOKE, RAGE, GLOVE_COSTUME,
}
