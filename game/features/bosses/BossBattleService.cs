namespace Game.Features.Bosses;

/// <summary>Requests about bosses of events and of the clan.</summary>
public sealed partial class BossBattleService : ServiceBase
{
    public delegate void OnRequestBossBattleInfo(
        QuorinsResult result, List<BossBattleInfo>? infos, List<BossBattleChacterInfo>? boxers, List<RewardItem>? rankRewards, int rank, int total);

    public delegate void OnRequestCharacterSequence(QuorinsResult result, List<BossBattleChacterInfo>? boxers);

    public delegate void OnRequestRankingInfo(QuorinsResult result, List<BossBattleRankingInfo>? own, List<BossBattleTopRankingInfo>? best);

    public delegate void OnRequestBossBattleResult(bool seasonOff, List<BossBattleInfo>? infos, BossBattleMatchResultData score, List<RewardItem>? scoreRewards);

    static BossBattleManager manager => BossBattleManager.instance;

    /// <summary>The callback always comes.</summary>
    public static void RequestBossBattleInfo(OnRequestBossBattleInfo callback) => Ask(ZRServiceAddress.BossBattle.url_requestBossBattleInfo, null, (result, answer) =>
    {
        var boxers = answer.ToObject<List<BossBattleChacterInfo>>("BOSS_BATTLE_CHARACTER_INFO_LIST");
        if (result.isSuccess)
            manager.SetEntryUserCharacter(boxers);
        manager.SetSeason(answer.ToObject<BossBattleSeason>("BOSS_BATTLE_SEASON"));
        callback(result, answer.ToObject<List<BossBattleInfo>>("BOSS_BATTLE_INFO_LIST"), boxers, answer.ToObject<List<RewardItem>>("BOSS_BATTLE_RANK_REWARD_LIST"),
            answer.GetValue<int>("BOSS_BATTLE_RANK_REWARD_RANK"), answer.GetValue<int>("BOSS_BATTLE_RANK_REWARD_TOTAL"));
    });

    public static void TakeRankReward() => TellRead(ZRServiceAddress.BossBattle.url_requestBossBattleInfo);

    public static void RequestBossBattleCharacterSequence(int characterID, int characterSequence, OnRequestCharacterSequence callback) =>
        Ask<List<BossBattleChacterInfo>>(ZRServiceAddress.BossBattle.url_requestBossBattleCharacterSequence,
            Body(("CHARACTER_ID", characterID), ("CHARACTER_SEQUENCE", characterSequence)), "BOSS_BATTLE_CHARACTER_INFO_LIST", (result, boxers) =>
            {
                if (result.isSuccess)
                    manager.SetEntryUserCharacter(boxers);
                callback(result, boxers);
            });

    public static void RequestBossBattleRankingInfo(OnRequestRankingInfo callback) => Ask(ZRServiceAddress.BossBattle.url_requestBossBattleRankingInfo, null, (result, answer) =>
    {
        var (own, best) = (answer.ToObject<List<BossBattleRankingInfo>>("MY_RANK"), answer.ToObject<List<BossBattleTopRankingInfo>>("BOSS_BATTLE_RANK_LIST"));
        if (result.isSuccess)
            manager.SetRankingInfo(own ?? [], best ?? []);
        callback(result, own, best);
    });

    /// <summary>A boss whose time is over leads back to the lobby. Whoever asks tells of a refusal.</summary>
    public static void RequestBossBattleStart(int eventModeIndex, bool isPracticeMode, Action<QuorinsResult> callback) =>
        Ask(ZRServiceAddress.BossBattle.url_requestBossBattleStart, Body(("EVENT_IDX", eventModeIndex), ("IS_PRACTICE_MODE", isPracticeMode)), (result, answer) =>
        {
            if (answer.GetValue<bool>("SEASON_OFF"))
            {
                BossBattleManager.ShowMainMenuAlarmPopup();
                return;
            }

            if (answer.ToObject<PlayerWealth>("WEALTH_DATA") is { } wealth)
                AccountDataManager.WealthData?.InitPlayerWealthBossBattleTicket(wealth);
            if (result.isSuccess)
                manager.SetPracticeMode(isPracticeMode);
            callback(result);
        }, quiet: true);

    /// <summary>Whoever asks tells of a refusal: the fight is over, and must not be lost.</summary>
    public static void RequestBossBattleResult(
        BossBattleResultAnalytics analytics, bool isPracticeMode, List<int>? missionIDList, Action<QuorinsResult> refused, OnRequestBossBattleResult callback)
    {
        var body = Body(("EVENT_IDX", analytics.Event_idx), ("BOSS_BATTLE_RESULT", ToNode(analytics)), ("IS_PRACTICE_MODE", isPracticeMode));
        if (missionIDList is { Count: > 0 })
            body["MISSION_LIST"] = ToNode(missionIDList);
        Ask(ZRServiceAddress.BossBattle.url_requestBossBattleResult, MatchService.AddBlows(MissionPassManager.instance.AddSkills(body)), (result, answer) =>
        {
            if (answer == null)
            {
                refused(result);
                return;
            }

            manager.SetSeason(answer.ToObject<BossBattleSeason>("BOSS_BATTLE_SEASON"));
            answer.ToObject<List<EventMode_MissionRewardProgress>>("MISSION_PROGRESS")?.ForEach(EventModeManager.instance.OnParseMissionRewardProgress);
            callback(answer.GetValue<bool>("SEASON_OFF"), answer.ToObject<List<BossBattleInfo>>("BOSS_BATTLE_INFO_LIST"), new(answer),
                answer.ToObject<List<RewardItem>>("BOSS_BATTLE_SCORE_REWARD_LIST"));
        }, quiet: true);
    }
}

/// <summary>What each part of a fight was worth.</summary>
public sealed class BossBattleMatchResultData(JsonData answer)
{
    public int PlayerGetDamage { get; } = answer.GetValue<int>("BOSS_BATTLE_PCGETDMG");
    public int BasicAttackHitDamage { get; } = answer.GetValue<int>("BOSS_BATTLE_DMG");
    public int MegapunchHitDamage { get; } = answer.GetValue<int>("BOSS_BATTLE_MEGAPUNCHDMG");
    public int Evasion { get; } = answer.GetValue<int>("BOSS_BATTLE_EVADE");
    public int QTEScore { get; } = answer.GetValue<int>("BOSS_BATTLE_QTE_SCORE");
    public int PlayingTime { get; } = answer.GetValue<int>("BOSS_BATTLE_TIME");
    public int RemainCharacterCount { get; } = answer.GetValue<int>("BOSS_BATTLE_REMAINCHARACTER");

    /// <summary>By how much all of it counts.</summary>
    public double Difficulty { get; } = answer.GetValue<double>("BOSS_BATTLE_DIFFICULTY");
    public int TotalScore { get; } = answer.GetValue<int>("BOSS_BATTLE_TOTAL_SCORE");

    /// <summary>What it adds to the gauge with the gifts.</summary>
    public int RewardParticipationScore { get; } = answer.GetValue<int>("BOSS_BATTLE_REWARD_SCORE");
}
