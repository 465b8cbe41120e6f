namespace Game.Features.Matches.Friendly;

/// <summary>Requests about matches between friends.</summary>
public sealed class FriendlyMatchService : ServiceBase
{
    const string INPUT_KEY_SEARCH_MEMBER_IDX = "SEARCH_MEMBER_IDX", INPUT_KEY_MATCH_TYPE = "MATCH_TYPE", OUTPUT_KEY_PICKED_DATA = "PICKED_DATA";

    public static void RequestFriendlyMatchPlayer(long targetMemberIndex, eFriendlyMatchType matchType, Action<MatchUserProfile?> callback) =>
        Ask<MatchUserProfile>(ZRServiceAddress.url_RequestFriendlyMatchPlayer, About(targetMemberIndex, matchType), OUTPUT_KEY_PICKED_DATA, (_, friend) => callback(friend));

    public static void RequestFriendlyMatchGameStart(long targetMemberIndex, eFriendlyMatchType matchType, Action<QuorinsResult> callback) =>
        MatchService.SendStart(ZRServiceAddress.url_RequestFriendlyMatchGameStart, MatchService.WithTarget(About(targetMemberIndex, matchType)), callback);

    /// <summary>The answer brings the log with this match in it.</summary>
    public static void RequestFriendlyMatchGameResult(
        FriendlyMatchResultAnalytics analytics, eFriendlyMatchType matchType, Action<QuorinsResult, List<FriendlyMatchLogItem>?> callback)
    {
        var body = Body(("MATCH_ANALYTICS", ToNode(analytics)), (INPUT_KEY_MATCH_TYPE, (int)matchType));
        Ask(ZRServiceAddress.url_RequestFriendlyMatchGameResult, body, "FRIENDLY_MATCH_LOG", callback, quiet: true);
    }

    public static void RequestFriendlyPlayedHistory(long searchMemberIndex, Action<List<FriendlyMatchLogItem>?> callback) =>
        Ask<List<FriendlyMatchLogItem>>(ZRServiceAddress.url_RequestFriendlyPlayedHistory, Body((INPUT_KEY_SEARCH_MEMBER_IDX, searchMemberIndex)), "FRIENDLY_MATCH_LOG",
            (result, log) => callback(result.isSuccess ? log ?? [] : null), quiet: true);

    static JsonData About(long member, eFriendlyMatchType matchType) => Body((INPUT_KEY_SEARCH_MEMBER_IDX, member), (INPUT_KEY_MATCH_TYPE, (int)matchType));
}
