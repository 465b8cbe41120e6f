namespace Rules.Matches.Friendly;

/// <summary>Whom a friendly match is fought against.</summary>
public enum eFriendlyMatchType
{
    NONE, GAME_FRIEND_MATCH, GAME_CLAN_MATCH, MAX_MATCH,
}
