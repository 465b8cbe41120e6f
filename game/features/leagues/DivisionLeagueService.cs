namespace Game.Features.Leagues;

/// <summary>Asks the server for the groups of the division league.</summary>
public sealed class DivisionLeagueService : ServiceBase
{
    public delegate void OnLoadPrevReward(List<RewardItem> rewardList, DivisionRanking prevRankList, int prevWeekIdx);

    public static void LoadDivisionLeague(Action<QuorinsResult, DivisionRanking?> result) =>
        QuorinsKitController.Instance.SendPacket("DivisionLeague/RequestDivisionRanking", GetInputJsonData(), (end, _, answer) =>
            result(end, end.isSuccess ? DivisionRanking.Parse(answer!["RANKING_DATA"]) : null));

    /// <summary>How the last week ended. Nobody is told while there is nothing to tell.</summary>
    public static void LoadPrevReward(OnLoadPrevReward result) =>
        QuorinsKitController.Instance.SendPacket("DivisionLeague/RequestPrevReward", GetInputJsonData(), (end, _, answer) =>
        {
            if (!end.isSuccess || answer?.ContainsKey("PREV_RANKING") != true)
                return;

            AccountDataManager.instance.ResetData(answer);
            result(answer["PREV_REWARD"].ParseArray<RewardItem>()?.OfType<RewardItem>().ToList() ?? [], DivisionRanking.Parse(answer["PREV_RANKING"]), (int)answer["PREV_WEEK_IDX"]);
        });
}
