namespace Game.Features.Matches.ClanBattle;

/// <summary>An attack in a clan battle: who meets whom, as both are when it begins.</summary>
public sealed class ClanBattleAttack
{
    public required MatchUserProfileHub MY_PLAYER_MATCHUSERPROFILE { get; init; }

    public required MatchUserProfileHub OPPONENT_MATCHUSERPROFILE { get; init; }

    /// <summary>How the other player boxes, as far as the server has seen it.</summary>
    public GamePlayData? OPPONENT_GAME_PLAYDATA { get; init; }

    /// <summary>What the defender has left of his health.</summary>
    public int OPPONENT_HP_PERCENT { get; init; } = 100;

    /// <summary>The defender was hidden until now.</summary>
    public bool IS_BLIND_MATCH { get; init; }
}
