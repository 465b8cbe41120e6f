namespace Rules.Matches.Rival;

/// <summary>The two games of the rival league.</summary>
public enum eRivalLeagueGameType
{
    MasterGame, RivalGame,
}
