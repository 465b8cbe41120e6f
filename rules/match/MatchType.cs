namespace Rules.Match;

/// <summary>The kinds of matches that the server hears about. A league-up match reports <see cref="CHALLENGER"/>.</summary>
public enum MatchType
{
    ARCADE = 0, CHALLENGER, REVENGE, RANKER, SURVIVAL, TUTORIAL, REPLAY, SOCIAL, EVENT, CLANWAR,
    PROMOTER = 10, PHOTO, GROUP, TOURNAMENT, KNOCKOUT, CLANBATTLE, EVENTMODE_TYPE_A, EVENTMODE_TYPE_B, MASTER_LEAGUE,
    BOSS_BATTLE,
    FRIENDLY_MATCH = 20, SUB_STORY_MODE, RIVAL_LEAGUE, TAGMATCH, CLANBOSS, LEAGUEUP,
    ANY = 100,
}
