namespace Rules.Match;

/// <summary>Whether the player attacks or another player attacks the player.</summary>
public enum eMatchType
{
    ATTACK_MATCH, DEFEND_MATCH,
}
