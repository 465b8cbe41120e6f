namespace Game.Features.Matches.Tag;

/// <summary>Requests about matches of two against two.</summary>
public sealed class TagMatchService : ServiceBase
{
    /// <summary>Takes the reward for playing once more. The callback gets how the player stands now.</summary>
    public static void RequestGameSweep(int seasonID, Action<QuorinsResult, TagMatchPlayerInfo?> callback) =>
        Ask(ZRServiceAddress.TagMatch.url_requestGameSweep, Body(("SEASON_ID", seasonID)), "TAG_MATCH_PLAYER_INFO", callback);
}
