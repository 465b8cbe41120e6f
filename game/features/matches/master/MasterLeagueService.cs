namespace Game.Features.Matches.Master;

/// <summary>
/// Requests of the master league. Each tells which phase the player sees: when that is over, the server refuses, and the league begins anew for him.
/// </summary>
public sealed class MasterLeagueService : ServiceBase
{
    /// <summary>The best defender and the champion, and the match that shows why.</summary>
    public sealed record Hub(MatchUserProfileHub? BestDefense, int BestDefenseScore, MatchUserProfileHub? Champion, int ChampionScore, string ReplayUrl, int ReplayEnemyScore);

    /// <summary>What a match brought.</summary>
    public sealed record End(MatchResult? Worth, int AddScore, List<RewardItem> Rewards);

    /// <summary>What is known of the votes of this season and the last one.</summary>
    public sealed record MasterLeaguePredictionInfoPackage(List<MasterLeagueVoteInfo> allVoteInfoList, List<MasterLeaguePredictionResultInfo> allPredictionResultList);

    static MasterLeagueManager Manager => MasterLeagueManager.instance;

    /// <summary>A failure is told to nobody: the league shows them when it can.</summary>
    public static void RequestMasterLeagueScoreTopRankers(Action<List<MatchUserProfileHub>> onResult) =>
        Ask<List<string>>(ZRServiceAddress.MasterLeague.url_requestMasterLeagueScoreRankers, Common(), "PICKED_USER_LIST", (result, texts) =>
        {
            if (result.isSuccess)
                onResult([.. (texts ?? []).Select(ReadHub).OfType<MatchUserProfileHub>()]);
        }, quiet: true);

    public static void RequestMasterLeagueHub(Action<Hub> onResult) => Ask(ZRServiceAddress.MasterLeague.url_requestMasterLeagueHub, Common(), answer =>
    {
        TakeSeason(answer);
        onResult(new(ReadHub(answer.ToObject<string>("BEST_DEFENSE_USER")), answer.ToObject<int>("BEST_DEFENSE_USER_SCORE"), ReadHub(answer.ToObject<string>("SEASON_CHAMPION_USER")),
            answer.ToObject<int>("SEASON_CHAMPION_USER_SCORE"), answer.ToObject<string>("SEASON_CHAMPION_USER_REPLAY") ?? "", answer.ToObject<int>("SEASON_CHAMPION_REPLAY_ENEMY_SCORE")));
    });

    public static void RequestMasterLeagueInfo(Action<List<MasterLeagueTargetInfo>, List<MasterLeagueMemberInfo>> onResult) =>
        Ask(ZRServiceAddress.MasterLeague.url_requestMasterLeagueInfo, Common(), answer =>
    {
        TakeSeason(answer);
        Manager.ParseMemberPresetInfoList(answer.ToObject<List<MasterLeagueMemberPresetInfo>>("MASTERLEAGUE_PRESET"));
        onResult([.. answer.ToObject<List<MasterLeaguePreliminaryTargetInfo>>("PRELIMINARY_TARGET_LIST") ?? [], .. answer.ToObject<List<MasterLeagueFinalTargetInfo>>("FINAL_TARGET_LIST") ?? []],
            answer.ToObject<List<MasterLeagueMemberInfo>>("MASTERLEAGUE_MEMBER_LIST") ?? []);
    });

    public static void RequestMasterLeaguePreliminaryMembersInfo(bool isLastGame, Action<List<MasterLeaguePreliminaryTargetInfo>> onResult) =>
        Ask(ZRServiceAddress.MasterLeague.url_requestMasterLeaguePreliminaryMembersInfo, Common(("LAST", isLastGame)),
            answer => onResult(answer.ToObject<List<MasterLeaguePreliminaryTargetInfo>>("PRELIMINARY_TARGET_LIST") ?? []));

    public static void RequestMasterLeagueFinalMembersInfo(bool isLastGame, Action<List<MasterLeagueFinalTargetInfo>, List<MasterLeagueReplayInfo>> onResult) =>
        Ask(ZRServiceAddress.MasterLeague.url_requestMasterLeagueFinalMembersInfo, Common(("LAST", isLastGame)),
            answer => onResult(answer.ToObject<List<MasterLeagueFinalTargetInfo>>("FINAL_TARGET_LIST") ?? [], answer.ToObject<List<MasterLeagueReplayInfo>>("FINAL_REPLAY_LIST") ?? []));

    /// <summary>Who defends for a target, in the order of his places.</summary>
    public static void RequestMatchInfo(long memberIndex, bool isFinal, Action<List<MatchUserProfile>> onResult) =>
        Ask(isFinal ? ZRServiceAddress.MasterLeague.url_requestMasterLeagueFinalMatchInfo : ZRServiceAddress.MasterLeague.url_requestMasterLeaguePreliminaryMatchInfo,
            Common(("TARGET_MEMBER_IDX", memberIndex)), answer =>
            {
                var info = answer.ToObject<MasterLeagueTargetMatchDataInfo>(isFinal ? "FINAL_TARGET_MATCHDATA" : "PRELIMINARY_TARGET_MATCHDATA");
                onResult([.. new[] { info?.MatchData01, info?.MatchData02 }.Where(text => !string.IsNullOrEmpty(text)).Select(text => JsonMapper.ToObject<MatchUserProfile>(text!)!)]);
            });

    public static void RequestMemberPresetMatchData(MasterLeagueTeamCharacterInfoViewModel slot, Action<MatchUserProfile?> onResult) =>
        Ask(ZRServiceAddress.MasterLeague.url_requestMemberPresetMatchData, Common(("CHARACTER_ID", slot.CharacterId), ("TEAM_TYPE", (int)slot.TeamType), ("ORDER", slot.ORDER)),
            answer => onResult(answer.ToObject<string>("MATCH_DATA") is { Length: > 0 } text ? JsonMapper.ToObject<MatchUserProfile>(text) : null));

    /// <param name="characterID">0 takes out whoever stands there.</param>
    public static void RequestMemberPresetInfoSet(int characterID, MasterLeagueTeamCharacterInfoViewModel slot, Action onResult) =>
        Ask(ZRServiceAddress.MasterLeague.url_requestMemberPresetInfoSet, Common(("CHARACTER_ID", characterID), ("TEAM_TYPE", (int)slot.TeamType), ("ORDER", slot.ORDER)), answer =>
        {
            Manager.ParseMemberPresetInfoList(answer.ToObject<List<MasterLeagueMemberPresetInfo>>("MASTERLEAGUE_PRESET"));
            onResult();
        });

    public static void RequestMatchStart(int myCharacterID, BasePlayerData target, Action<bool> onResult) => MatchService.SendStart(ZRServiceAddress.MasterLeague.url_requestGameStart,
        MatchService.WithTarget(Common(("USE_CHRACTER_ID", myCharacterID), ("TARGET_CHRACTER_ID", target.MainCharacterID), ("TARGET_MEMBER_IDX", target.MemberIDX)), target), result =>
        {
            if (result.isSuccess || !CheckError(result))
                onResult(result.isSuccess);
        }, target, InGameBuffManager.SetValue);

    public static void RequestGameResult(MasterLeagueMatchResultAnalytics record, Action<QuorinsResult, End?> onResult)
    {
        var numbers = new ChallengerMatchAnalytics { my_character_id = GameManager.player?.CharId ?? 0 };
        MatchService.Fill(numbers, GameManager.searchedPlayerData?.Level ?? 0);
        var body = Common(("MASTERLEAGUEMATCH_RESULT", ToNode(record)), ("MATCH_ANALYTICS", ToNode(numbers)), ("STOP_SEC", GameManager.PAUSED_TIME));
        GameManager.PAUSED_TIME = 0;
        Ask(ZRServiceAddress.MasterLeague.url_requestGameResult, MissionPassManager.instance.AddSkills(body), (result, answer) =>
        {
            if (answer == null)
            {
                onResult(result, null);
                return;
            }

            var worth = MatchService.TakeResult(answer);
            Manager.CurrentMyMasterLeagueScore = answer.ToObject<int>("TOTAL_MASTERLEAGUE_SCORE");
            Manager.ParseMemberPresetInfoList(answer.ToObject<List<MasterLeagueMemberPresetInfo>>("MASTERLEAGUE_PRESET"));
            RewardService.ApplyReward(answer.ToObject<List<GameItemReward>>("REWARD_ITEM_INFO"));
            onResult(result, new(worth, answer.ToObject<int>("ADD_MASTERLEAGUE_SCORE"), answer.ToObject<List<RewardItem>>("MASTERLEAGUE_REWARD") ?? []));
        }, quiet: true);
    }

    public static void RequestPredictionInfo(Action<MasterLeaguePredictionInfoPackage> onResult) => Ask(ZRServiceAddress.MasterLeague.url_requestMatchPredictionInfo, Common(), answer =>
    {
        TakeVotes(answer);
        onResult(new(answer.ToObject<List<MasterLeagueVoteInfo>>("VOTE_INFO") ?? [], answer.ToObject<List<MasterLeaguePredictionResultInfo>>("MASTERLEAGUE_PREDICTION_RESULT") ?? []));
    });

    public static void RequestPredictionBetting(long targetMemberIdx, bool isCash, Action onResult) =>
        Ask(ZRServiceAddress.MasterLeague.url_requestBetting, Common(("TARGET", targetMemberIdx), ("PRICE_IS_CASH", isCash)), answer =>
        {
            TakeVotes(answer);
            onResult();
        });

    public static void RequestGetPredictionReward(int gameNumber, eMasterLeaguePredictionType type, Action<List<GameItemReward>> onResult) =>
        Ask(ZRServiceAddress.MasterLeague.url_requestMatchPredictionReward, Common(("GAME_NUMBER", gameNumber), ("PREDICTION_TYPE", (int)type)), answer =>
        {
            TakeVotes(answer);
            var rewards = answer.ToObject<List<GameItemReward>>("REWARD_ITEM_INFO") ?? [];
            RewardService.ApplyReward(rewards);
            onResult(rewards);
        });

    static JsonData Common(params ReadOnlySpan<(string Key, JsonData? Value)> values)
    {
        var body = Body(values);
        (body["MASTERLEAGUE_GAME_NUMBER"], body["MASTERLEAGUE_STATE"]) = (Manager.CurrentMasterLeagueSeason, (int)Manager.CurrentMasterLeagueState);
        return body;
    }

    /// <summary>Only a success is answered; the player reads why there was none.</summary>
    static void Ask(string path, JsonData body, Action<JsonData> onSuccess) => Ask(path, body, (result, answer) =>
    {
        if (answer != null)
            onSuccess(answer);
        else
            CheckError(result);
    }, quiet: true);

    /// <summary>True when the phase is over, and the league leads the player back.</summary>
    static bool CheckError(QuorinsResult result)
    {
        var isOver = result.Equals(ExceptionCodes.MASTERLEAGUE_STATE_CHANGED);
        if (isOver)
            Manager.OnEventErrorRefresh();
        else
            Prompts.current.ShowRequestFailed(result);
        return isOver;
    }

    static void TakeSeason(JsonData answer)
    {
        var view = Manager.CurrentViewModel;
        (view.GameNumber, view.LeagueState) = (answer.ToObject<int>("MASTERLEAGUE_GAME_NUMBER"), (eMasterLeagueState)answer.ToObject<int>("MASTERLEAGUE_STATE"));
        if (answer.ToObject<MasterLeagueScheduleInfo>("MASTERLEAGUE_SCHEDULE_INFO") is { } schedule)
            (view.ScheduleInfo, view.PlayerState) = (schedule, (eMasterLeaguePlayerType)answer.ToObject<int>("MEMBER_STATE"));
        TakeVotes(answer);
    }

    static void TakeVotes(JsonData answer) => Manager.SetMasterLeaguePredictionInfoList(answer.ToObject<List<MasterLeaguePredictionInfo>>("MASTERLEAGUE_PREDICTION_INFO"));

    static MatchUserProfileHub? ReadHub(string? text) => string.IsNullOrEmpty(text) ? null : JsonMapper.ToObject<MatchUserProfileHub>(text);
}
