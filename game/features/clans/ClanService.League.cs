/*
 * Fetches last week's league result with its reward, and the current rankings of the league. Both
 * requests unpack one answer into a long callback, and they do so whether or not the request
 * succeeded, so the receiver checks the result before using the lists. The rankings need extra
 * work: lists stored under numbered keys are gathered into a dictionary by division, and the
 * player's own clan may be added to one of them.
 */
namespace Game.Features.Clans;

/// <summary>Requests about the weekly league of the duels.</summary>
public sealed partial class ClanService
{
    /// <param name="isRecvReward">The last week was paid before.</param>
    /// <param name="prevWeekIdx">-1 while the clan is in its first week.</param>
    public delegate void OnRequestClanPrevReward(QuorinsResult result, bool isRecvReward, ClanDivisionInfo? divisionInfo, ClanDivisionInfo? prevDivisionInfo, int prevWeekIdx,
        List<ClanRankingItem>? rankingList, List<ClanWinPointRankingItem>? pointRankingList, List<ClanLeagueAwardData>? awardUserList, List<RewardItem>? rewardList);

    /// <param name="clanRankingList">The best clans of each division.</param>
    public delegate void OnGetClanLeagueRanking(QuorinsResult result, List<ClanRankingItem>? rankingList, List<ClanWarLogInfo>? warLogList, List<ClanWinPointRankingItem>? pointRankingList,
        Dictionary<int, List<ClanTopRankingItem>> clanRankingList);

    public static void RequestClanPrevReward(long clanIdx, OnRequestClanPrevReward result) => Ask(ZRServiceAddress.url_requestClanPrevReward, Of(clanIdx), (end, answer) =>
    {
        // Read ahead of the call because it is used twice: as the object itself and for its week.
        // A missing object gives -1, while one with WeekIdx 7 gives 7.
        var prevDivisionInfo = answer.ToObject<ClanDivisionInfo>("PREV_DIVISION_INFO");
        result(end, answer.ToObject<bool>("IS_RECV_REWARD"), answer.ToObject<ClanDivisionInfo>("DIVISION_INFO"), prevDivisionInfo, prevDivisionInfo?.WeekIdx ?? -1,
            answer.ToObject<List<ClanRankingItem>>("PREV_RANKING"), answer.ToObject<List<ClanWinPointRankingItem>>("PREV_POINT_RANKING"),
            answer.ToObject<List<ClanLeagueAwardData>>("AWARDS_USER_LIST"), answer.ToObject<List<RewardItem>>("PREV_REWARD"));
    }, quiet: true);

    /// <summary>
    /// Uses the address of RequestClanPrevReward, but takes no clan and no callback, so the caller
    /// hears nothing of the outcome.
    /// </summary>
    public static void TakePrevReward() => TellRead(ZRServiceAddress.url_requestClanPrevReward);

    public static void GetClanLeagueRanking(long clanIdx, int division, short division_idx, OnGetClanLeagueRanking result) => Ask(ZRServiceAddress.url_getClanLeagueRanking,
        Body(("CLAN_IDX", clanIdx), ("DIVISION", division), ("DIVISION_IDX", division_idx)), (end, answer) =>
        {
            // Divisions without data get no entry. With a maximum of 3 and lists for 1 and 3 only,
            // the keys are 1 and 3, so look them up with TryGetValue.
            Dictionary<int, List<ClanTopRankingItem>> clanRankingList = [];
            for (var grade = 1; grade <= answer.ToObject<int>("MAX_CLAN_DIVISION"); grade++)
                if (answer.ToObject<List<ClanTopRankingItem>>($"CLAN_RANKING_DATA_{grade}") is { } best)
                    clanRankingList[grade] = best;

            // A clan too far down for the list of the best stands above them.
            if (answer.ToObject<ClanTopRankingItem>("MY_CLAN_DATA") is { } own && own.TodayRank > answer.ToObject<int>("MAX_TOP_CLAN_RANK_COUNT")
                && clanRankingList.TryGetValue(own.Division, out var others))
                others.Insert(0, own);
            // Has to come after the own clan was inserted. With a limit of 100, rank 140 in
            // division 2 lands at index 0 of list 2, while rank 100 is not added again. Show
            // TodayRank, therefore, and not the position in the list.
            result(end, answer.ToObject<List<ClanRankingItem>>("LEAGUE_RANKING"), answer.ToObject<List<ClanWarLogInfo>>("WAR_LOG_LIST"),
                answer.ToObject<List<ClanWinPointRankingItem>>("WINPOINT_RANKING"), clanRankingList);
        }, quiet: true);
}
