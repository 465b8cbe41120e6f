using static Rules.Wire.ZRServiceAddress.TagMatch;

namespace Game.Features.Matches.Tag;

/// <summary>Requests of the laboratory.</summary>
public sealed class TagMatchService : ServiceBase
{
    public delegate void OnRequestPeriodReward(QuorinsResult result, List<RewardItem>? rewards);

    /// <param name="past">Seasons that are over and whose ranks are settled.</param>
    public delegate void OnRequestTagPlayerDataGet(QuorinsResult result, List<TagMatchPlayerInfo> playerInfos, List<TagMatchCharacterInfo> characterInfos, List<TagMatchPlayerRewardInfo> past);

    public delegate void OnRequestRankingInfo(QuorinsResult result, TagMatchMyRankingInfo? playerRanking, List<TagMatchRankingInfo>? topRanking);

    /// <param name="botList">Who waits on the ladder.</param>
    /// <param name="quickScore">With so many points the run begins.</param>
    public delegate void OnRequestGameStart(QuorinsResult result, List<TagMatchBotData> botList, int quickScore);

    /// <param name="rewardRank">The grade.</param>
    public delegate void OnRequestGameResult(TagMatchPart.TagMatchBattleResult battleResult, string rewardRank);

    public delegate void OnRequestGameRetry(QuorinsResult result, List<RewardItem> rewards, TagMatchPlayerInfo? playerInfo);

    public delegate void OnRequestGameSweep(QuorinsResult result, TagMatchPlayerInfo? playerInfo);

    const string SEASON_ID = "SEASON_ID";

    /// <summary>Takes what the rank of a finished season brings.</summary>
    public static void RequestPeriodReward(int seasonID, OnRequestPeriodReward callback) =>
        Ask<List<RewardItem>>(url_requestPrevReward, Body((SEASON_ID, seasonID)), "TAG_MATCH_RANK_REWARD", (result, rewards) => callback(result, rewards));

    public static void RequestTagPlayerDataGet(OnRequestTagPlayerDataGet callback) => Ask(url_RequestTagPlayerDataGet, Body(), (result, answer) => callback(
        result, answer?.ToObject<List<TagMatchPlayerInfo>>("TAG_MATCH_PLAYER_INFO_LIST") ?? [], answer?.ToObject<List<TagMatchCharacterInfo>>("TAG_MATCH_CHARACTER_INFO_LIST") ?? [],
        answer?.ToObject<List<TagMatchPlayerRewardInfo>>("TAGMATCH_REWARD_LIST") ?? []));

    public static void RequestTagMatchRanking(int seasonID, OnRequestRankingInfo callback) => Ask(url_requestTagMatchRanking, Body((SEASON_ID, seasonID)), (result, answer) => callback(
        result, answer?.ToObject<TagMatchMyRankingInfo>("SEASON_MY_RANKING"), answer?.ToObject<List<TagMatchRankingInfo>>("SEASON_TOP_RANKING")));

    public static void RequestGameStart(int seasonID, List<TagMatchCharacterInfo> charIDList, OnRequestGameStart callback) =>
        Ask(url_requestGameStart, Body((SEASON_ID, seasonID), ("TAG_CHARACTER_LIST", charIDList.Count == 0 ? null : ToNode(charIDList))), (result, answer) =>
            callback(result, answer?.ToObject<List<TagMatchBotData>>("BOT_LIST") ?? [], answer?.ToObject<int>("QUICK_TIME_EVENT_SCORE") ?? 0));

    public static void RequestGameResult(TagMatchAnalytics analytics, int lastOrder, Action<QuorinsResult> onError, OnRequestGameResult callback) =>
        Ask(url_requestGameResult, Body(("CLEAR_LAST_ORDERID", lastOrder), ("MATCH_ANALYTICS", ToNode(analytics))), (result, answer) =>
        {
            if (answer == null)
            {
                onError(result);
                return;
            }

            callback(new(answer), answer.ToObject<string>("TAG_MATCH_REWARD_RANK") ?? "");
        }, quiet: true);

    /// <summary>After a run: takes the box, or pays for a better try.</summary>
    public static void RequestGameRetry(bool retry, OnRequestGameRetry callback) => Ask(url_requestGameRetry, Body(("RETRY", retry)), (result, answer) =>
        callback(result, answer?.ToObject<List<RewardItem>>("TAG_MATCH_PLAY_REWARD") ?? [], answer?.ToObject<TagMatchPlayerInfo>("TAG_MATCH_PLAYER_INFO")));

    /// <summary>Takes the reward for playing once more. The callback gets how the player stands now.</summary>
    public static void RequestGameSweep(int seasonID, OnRequestGameSweep callback) =>
        Ask<TagMatchPlayerInfo>(url_requestGameSweep, Body((SEASON_ID, seasonID)), "TAG_MATCH_PLAYER_INFO", (result, playerInfo) => callback(result, playerInfo));
}
