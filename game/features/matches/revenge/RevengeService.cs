namespace Game.Features.Matches.Revenge;

/// <summary>Requests about those who challenged the player, and about his revenge.</summary>
public sealed class RevengeService : ServiceBase
{
    /// <param name="underWay">Bouts that are still being fought.</param>
    public delegate void OnMatchLogResult(QuorinsResult result, List<MatchLogItem>? log, int underWay);

    public delegate void OnTargetMatchLogResult(QuorinsResult result, MatchLogItem? match);

    public delegate void OnRequestUser(QuorinsResult result, BasePlayerData? user);

    public static void RequestMatchLog(OnMatchLogResult callback) =>
        Ask(ZRServiceAddress.url_requestChallengerMatchLog, null, (result, answer) =>
        {
            // Somebody's revenge has moved the player in his group.
            if (answer.ContainsKey("CURRENT_DIVISION_RANKING"))
                DivisionLeagueManager.instance.RefreshRankingList(DivisionRanking.Parse(answer!["CURRENT_DIVISION_RANKING"]));
            callback(result, answer.ToObject<List<MatchLogItem>>("MATCH_LOG_DATA"), answer.ToObject<int>("MATCH_LOG_UNDERWAY"));
        });

    /// <summary>One match of a player's log, as it stands now.</summary>
    public static void RequestTargetMatchLog(long memberIdx, long matchSN, OnTargetMatchLogResult callback) => Ask<MatchLogItem>(
        ZRServiceAddress.url_getMatchLog, Body(("TARGET_MEMBER_IDX", memberIdx), ("MATCH_SN", matchSN)), "MATCH_LOG_DATA", (result, match) => callback(result, match), quiet: true);

    /// <summary>Gets the boxer of the one who challenged. Whoever asks tells of a refusal.</summary>
    public static void RequestRevengePlayer(MatchLogItem match, OnRequestUser callback) =>
        Ask(ZRServiceAddress.url_requestRevengePlayer, About(match), (result, answer) => callback(result, MatchService.ReadOpponent(answer)), quiet: true);

    /// <summary>Asks for the match, and pays for it.</summary>
    public static void RequestGameStart(MatchLogItem match, Action<QuorinsResult> callback) =>
        MatchService.SendStart(ZRServiceAddress.url_requestRevengeStart, MatchService.WithTarget(About(match)), callback);

    public static void RequestGameResult(MatchLogItem match, int aiID, MatchService.OnMatchResult callback) => MatchService.SendResult(
        ZRServiceAddress.url_requestRevengeResult,
        new RevengeMatchAnalytics { MatchSN = match.MATCH_SN, EnemyMemberIdx = match.TARGET_MEMBER_IDX, EnemyAiID = (short)aiID }, callback);

    static JsonData About(MatchLogItem match) => Body(("MATCH_SN", match.MATCH_SN));
}
