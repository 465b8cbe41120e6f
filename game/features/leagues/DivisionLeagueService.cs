namespace Game.Features.Leagues;

/// <summary>Asks the server for the groups of the division league.</summary>
public sealed class DivisionLeagueService : ServiceBase
{
    public delegate void OnLoadPrevReward(List<RewardItem> rewardList, DivisionRanking prevRankList, int prevWeekIdx);

    public static void LoadDivisionLeague(Action<QuorinsResult, DivisionRanking?> result) =>
        Ask(ZRServiceAddress.url_requestDivisionLeagueRanking, null, (end, answer) =>
            result(end, answer == null ? null : DivisionRanking.Parse(answer["RANKING_DATA"])));

    /// <summary>How the last week ended. Nobody is told while there is nothing to tell.</summary>
    public static void LoadPrevReward(OnLoadPrevReward result) =>
        Ask(ZRServiceAddress.url_requestDivisionLeaguePrevReward, null, (_, answer) =>
        {
            if (answer.ContainsKey("PREV_RANKING"))
                result(answer.ToObject<List<RewardItem>>("PREV_REWARD") ?? [], DivisionRanking.Parse(answer["PREV_RANKING"]), answer.ToObject<int>("PREV_WEEK_IDX"));
        }, quiet: true);
}
