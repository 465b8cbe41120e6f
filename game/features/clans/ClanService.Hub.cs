namespace Game.Features.Clans;

/// <summary>Who is honoured in the hall, and what is left of battles. These answers go to the manager; callers only hear that they came.</summary>
public sealed partial class ClanService
{
    public delegate void OnRequestClanHubRanker(bool isSuccess);

    public delegate void OnRequestClanMatchBattleLog(bool isSuccess);

    /// <summary>Asked before the hall opens: without its answer nobody stands there.</summary>
    public static void RequestClanHubRanker(long clanIndex, OnRequestClanHubRanker? onClanHubRanker) => Ask(ZRServiceAddress.url_requestClanHub, Of(clanIndex), (result, answer) =>
    {
        if (!result.isSuccess && !ClanRefusals.Tell(result))
            return;

        var clans = ClanManager.instance;
        clans.SetClanHubRankers(answer.ToObject<MatchUserProfileHub>("CLAN_MASTER"), answer.ToObject<MatchUserProfileHub>("STARPOINT_MASTER"),
            answer.ToObject<MatchUserProfileHub>("CLAN_BATTLE_MVP"), answer.ToObject<MatchUserProfileHub>("DONATE_MASTER"));

        // It waits for the hall, where the player reads it.
        if (answer.ToObject<List<RewardItem>>("CLANBATTLE_SEASON_REWARD_LIST") is { } rewards)
            clans.SetClanSeasonRankingInfo(rewards, answer.ToObject<int>("CLANBATTLE_SEASON_NUMBER"), answer.ToObject<int>("CLANBATTLE_SEASON_RANKING"));
        onClanHubRanker?.Invoke(result.isSuccess);
    }, quiet: true);

    public static void TakeSeasonReward() => TellRead(ZRServiceAddress.url_requestClanHub);

    /// <summary>All battles of the clan that are over.</summary>
    public static void RequestClanMatchBattleLog(long clanIndex, OnRequestClanMatchBattleLog? callback) => Ask(ZRServiceAddress.url_requestClanMatchBattleLog, Of(clanIndex), (result, answer) =>
    {
        ClanManager.instance.SetClanMatchBattleInfoList(answer.ToObject<List<ClanMatchBattleInfo>>("CLAN_BATTLE_LOG") ?? []);
        callback?.Invoke(result.isSuccess);
    }, quiet: true);

    /// <summary>The best clans of the season, and who leads the first of them. Says nothing when one of the two can't be had.</summary>
    public static void RequestClanMatchClanRanking(long clanIndex, OnRequestClanMatchBattleLog? callback) => Ask(ZRServiceAddress.url_requestClanMatchTopRanking, Of(clanIndex), (result, answer) =>
    {
        if (!result.isSuccess)
            return;

        var (clans, best, own) = (ClanManager.instance, answer.ToObject<List<ClanMatchClanRankInfo>>("CLAN_RANK_TOP100_INFO") ?? [], answer.ToObject<ClanMatchClanRankInfo>("MY_CLAN_RANK_INFO"));
        var master = best is [var first, ..] && first.clan_idx == own?.clan_idx ? clans.MasterIdx : answer.ToObject<long>("TOP_CLAN_MASTER_INDEX");
        UserDataService.RequestUserProfileData(master, (end, profile) =>
        {
            if (!end.isSuccess)
                return;
            clans.SetClanMatchClanRankInfoList(best);
            clans.SetClanMatchMyClanRankInfo(own);
            clans.SetTopRankingClanMaster(master, profile);
            callback?.Invoke(true);
        });
    }, quiet: true);
}
