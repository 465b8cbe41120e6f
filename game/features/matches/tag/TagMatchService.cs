using static Rules.Wire.ZRServiceAddress.TagMatch;

namespace Game.Features.Matches.Tag;

/// <summary>Requests of the laboratory.</summary>
public sealed class TagMatchService : ServiceBase
{
    /// <summary>Takes what the rank of a finished season brings.</summary>
    public static void RequestPeriodReward(int seasonID, Action<QuorinsResult, List<RewardItem>?> callback) =>
        Ask(url_requestPrevReward, Body(("SEASON_ID", seasonID)), "TAG_MATCH_RANK_REWARD", callback);

    public static void RequestTagPlayerDataGet(Action<QuorinsResult, List<TagMatchPlayerInfo>?, List<TagMatchCharacterInfo>?> callback) =>
        Ask(url_RequestTagPlayerDataGet, Body(), (result, answer) => callback(result, answer?.ToObject<List<TagMatchPlayerInfo>>("TAG_MATCH_PLAYER_INFO_LIST"),
            answer?.ToObject<List<TagMatchCharacterInfo>>("TAG_MATCH_CHARACTER_INFO_LIST")));

    public static void RequestTagMatchRanking(int seasonID, Action<QuorinsResult, TagMatchMyRankingInfo?, List<TagMatchRankingInfo>?> callback) =>
        Ask(url_requestTagMatchRanking, Body(("SEASON_ID", seasonID)), (result, answer) =>
            callback(result, answer?.ToObject<TagMatchMyRankingInfo>("SEASON_MY_RANKING"), answer?.ToObject<List<TagMatchRankingInfo>>("SEASON_TOP_RANKING")));

    /// <summary>The answer says who waits on the ladder.</summary>
    public static void RequestGameStart(int seasonID, List<TagMatchCharacterInfo> charIDList, Action<QuorinsResult, List<TagMatchBotData>> callback) =>
        Ask(url_requestGameStart, Body(("SEASON_ID", seasonID), ("TAG_CHARACTER_LIST", charIDList.Count == 0 ? null : ToNode(charIDList))), (result, answer) =>
        {
            TagMatchManager.instance.quickScore = answer?.ToObject<int>("QUICK_TIME_EVENT_SCORE") ?? 0;
            callback(result, answer?.ToObject<List<TagMatchBotData>>("BOT_LIST") ?? []);
        });

    /// <param name="callback">Gets what it was worth, and the grade.</param>
    public static void RequestGameResult(TagMatchAnalytics analytics, int lastOrder, Action<QuorinsResult> onError, Action<TagMatchPart.TagMatchBattleResult, string> callback) =>
        Ask(url_requestGameResult, Body(("CLEAR_LAST_ORDERID", lastOrder), ("MATCH_ANALYTICS", ToNode(analytics))), (result, answer) =>
        {
            if (answer == null)
            {
                onError(result);
                return;
            }

            AchievementManager.OnTagMatchUpdate();
            callback(new(answer), answer.ToObject<string>("TAG_MATCH_REWARD_RANK") ?? "");
        }, quiet: true);

    /// <summary>After a run: takes the box, or pays for a better try.</summary>
    public static void RequestGameRetry(bool retry, Action<QuorinsResult, List<RewardItem>, TagMatchPlayerInfo?> callback) =>
        Ask(url_requestGameRetry, Body(("RETRY", retry)), (result, answer) =>
        {
            callback(result, answer?.ToObject<List<RewardItem>>("TAG_MATCH_PLAY_REWARD") ?? [], answer?.ToObject<TagMatchPlayerInfo>("TAG_MATCH_PLAYER_INFO"));
        });

    /// <summary>Takes the reward for playing once more. The callback gets how the player stands now.</summary>
    public static void RequestGameSweep(int seasonID, Action<QuorinsResult, TagMatchPlayerInfo?> callback) =>
        Ask(url_requestGameSweep, Body(("SEASON_ID", seasonID)), "TAG_MATCH_PLAYER_INFO", callback);
}
