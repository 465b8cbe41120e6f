namespace Game.Features.Bosses;

// The boss himself goes to the manager with any answer that tells of him.
public sealed partial class BossBattleService
{
    public delegate void OnRequestClanSimpleBossInfo(QuorinsResult result, ClanBossInfo? info, ClanMemberInfoEx? userInfo);

    public delegate void OnRequestClanBossInfo(ClanBossInfo? info, ClanMemberInfoEx? userInfo, List<ClanBossRankDesc> ranking, List<MatchUserProfileHub>? recommended);

    /// <param name="playRewardPackage">0 for none.</param>
    public delegate void OnRequestClanBossBattleResult(int playRewardPackage, ClanBossInfo? bossInfo, ClanMemberInfoEx? memberInfo);

    public delegate void OnRequestClanBossBreakReward(int packageID, int breakPersent, List<ClanBossRankDesc> ranking, ClanMemberInfoEx? memberInfo);

    /// <summary>Only who he is and how he fares. The callback always comes, and nobody hears of a refusal.</summary>
    public static void RequestSimpleClanBossInfo(OnRequestClanSimpleBossInfo callback) =>
        Ask(ZRServiceAddress.url_requestClanBossInfoSimple, null, (result, answer) => callback(result, BossOf(answer), MemberOf(answer)), quiet: true);

    public static void RequsetClanBossInfo(OnRequestClanBossInfo callback) => Ask(ZRServiceAddress.url_requestClanBossInfo, null, (result, answer) =>
    {
        if (result.isSuccess)
            callback(BossOf(answer), MemberOf(answer), RankingOf(answer), answer.ToObject<List<MatchUserProfileHub>>("CLANBOSS_RECOMMANDLIST"));
    });

    /// <param name="boxer">For whom the fight counts; 0 for the one who leads.</param>
    public static void RequestClanBossBattleStart(int bossIndex, int boxer, Action<QuorinsResult> callback) =>
        Do(ZRServiceAddress.url_requestClanBossStart, Body(("BOSS_IDX", bossIndex), ("CHARACTER_ID", boxer)), callback, quiet: true);

    /// <summary>Whoever asks tells of a refusal.</summary>
    public static void RequestClanBossResult(ClanBossBattleResultAnalytics analytics, Action<QuorinsResult> refused, OnRequestClanBossBattleResult callback) =>
        Ask(ZRServiceAddress.url_requestClanBossResult, MatchService.AddBlows(MissionPassManager.instance.AddSkills(Body(("CLAN_BOSS_RESULT", ToNode(analytics))))), (result, answer) =>
        {
            if (answer == null)
                refused(result);
            else
                callback(answer.GetValue<int>("CLANBOSS_PLAY_REWARD"), BossOf(answer), MemberOf(answer));
        }, quiet: true);

    /// <summary>The boss is gone: what the clan has won with him.</summary>
    public static void RequsetClanBossBreakReward(OnRequestClanBossBreakReward callback) => Ask(ZRServiceAddress.url_requestClanBossReward, null, (result, answer) =>
    {
        if (result.isSuccess)
            callback(answer.GetValue<int>("PACKAGE_ID"), answer.GetValue<int>("BREAK_PERCENT"), RankingOf(answer), MemberOf(answer));
    });

    /// <summary>Takes the reward of the last fight once more, without fighting. The callback hears which package it was.</summary>
    public static void RequestClanBossQuickResult(int bossIndex, Action<int> onSuccess) =>
        Ask(ZRServiceAddress.url_requestClanBossQuickResult, Body(("BOSS_IDX", bossIndex)), (result, answer) =>
        {
            if (result.isSuccess)
                onSuccess(answer.GetValue<int>("CLANBOSS_PLAY_REWARD"));
        });

    static ClanBossInfo? BossOf(JsonData? answer) => answer.ToObject<ClanBossInfo>("CLANBOSS_INFO");

    static ClanMemberInfoEx? MemberOf(JsonData? answer) => answer.ToObject<ClanMemberInfoEx>("CLANBOSS_MEMBER_INFO");

    static List<ClanBossRankDesc> RankingOf(JsonData? answer) => answer.ToObject<List<ClanBossRankDesc>>("CLANBOSS_RANKLIST") ?? [];
}
