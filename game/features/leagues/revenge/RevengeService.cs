namespace Game.Features.Leagues.Revenge;

/// <summary>Requests about those who challenged the player, and about his revenge.</summary>
public sealed class RevengeService : ServiceBase
{
    public static void RequestMatchLog(Action<QuorinsResult, List<MatchLogItem>?> callback) =>
        Ask(ZRServiceAddress.url_requestChallengerMatchLog, null, "MATCH_LOG_DATA", callback);

    /// <summary>One match of a player's log, as it stands now.</summary>
    public static void RequestTargetMatchLog(long memberIdx, long matchSN, Action<QuorinsResult, MatchLogItem?> callback) =>
        Ask(ZRServiceAddress.url_getMatchLog, Body(("TARGET_MEMBER_IDX", memberIdx), ("MATCH_SN", matchSN)), "MATCH_LOG_DATA", callback, quiet: true);

    /// <summary>Gets the boxer of the one who challenged.</summary>
    public static void RequestRevengePlayer(MatchLogItem match, Action<QuorinsResult, BasePlayerData?> callback) =>
        Ask(ZRServiceAddress.url_requestRevengePlayer, About(match), (result, answer) => callback(result, MatchService.ReadOpponent(answer)));

    /// <summary>Asks for the match, and pays for it.</summary>
    public static void RequestGameStart(MatchLogItem match, Action<QuorinsResult> callback) =>
        MatchService.SendStart(ZRServiceAddress.url_requestRevengeStart, MatchService.WithTarget(About(match)), callback);

    public static void RequestGameResult(MatchLogItem match, int aiID, MatchService.OnMatchResult callback) => MatchService.SendResult(
        ZRServiceAddress.url_requestRevengeResult,
        new RevengeMatchAnalytics { MatchSN = match.MATCH_SN, EnemyMemberIdx = match.TARGET_MEMBER_IDX, EnemyAiID = (short)aiID }, callback);

    static JsonData About(MatchLogItem match) => Body(("MATCH_SN", match.MATCH_SN));
}
