namespace Game.Features.Matches.Master;

/// <summary>
/// Requests of the master league. Each tells which phase the player sees: when that is over, the server refuses, and the league begins anew for him.
/// </summary>
public sealed class MasterLeagueService : ServiceBase
{
    /// <summary>The best defender and the champion, and the match that shows why.</summary>
    public delegate void OnMasterLeagueHub(int gameNumber, MatchUserProfileHub? bestDefenseProfile, MatchUserProfileHub? seasonChampionProfile, eMasterLeagueState masterLeagueState,
        int bestDefenseScore, int seasonChampionScore, string bestReplayUrl, int replayEnemyScore, MasterLeagueScheduleInfo? scheduleInfo, eMasterLeaguePlayerType playerType);

    /// <param name="scheduleInfo">None when it has not changed.</param>
    /// <param name="preliminaryTargetList">Only of the phase that runs; so is the next.</param>
    public delegate void OnRequestMasterLeagueInfo(MasterLeagueScheduleInfo? scheduleInfo, eMasterLeagueState state, int gameNumber, List<MasterLeaguePreliminaryTargetInfo> preliminaryTargetList,
        List<MasterLeagueFinalTargetInfo> finalTargetList, List<MasterLeagueMemberInfo> memberList, eMasterLeaguePlayerType playerType, List<MasterLeagueMemberPresetInfo> presetInfoList);

    public delegate void OnMasterLeagueFinalMembersInfo(List<MasterLeagueFinalTargetInfo> targetInfoList, List<MasterLeagueReplayInfo> replayInfoList);

    /// <summary>What a match brought.</summary>
    public sealed record End(MatchResult? Worth, int AddScore, int TotalScore, List<RewardItem> showItemList, List<MasterLeagueMemberPresetInfo> PresetInfoList);

    /// <summary>What is known of the votes of this season and the last one.</summary>
    public sealed record MasterLeaguePredictionInfoPackage(List<MasterLeagueVoteInfo> allVoteInfoList, List<MasterLeaguePredictionResultInfo> allPredictionResultList)
    {
        /// <summary>The player's own.</summary>
        public List<MasterLeaguePredictionInfo> allPredictInfoList => Manager.MyPredictionInfoList;
    }

    // As they are spelled on the wire.
    const string INPUT_KEY_IS_LAST_GAME = "LAST", INPUT_KEY_GAME_NUMBER = "GAME_NUMBER", INPUT_KEY_TARGET_MEMBER_IDX = "TARGET_MEMBER_IDX", INPUT_KEY_CHARACTER_ID = "CHARACTER_ID",
        INPUT_KEY_TEAM_TYPE = "TEAM_TYPE", INPUT_KEY_ORDER = "ORDER", INPUT_KEY_PRICE_IS_CASH = "PRICE_IS_CASH", INPUT_KEY_MATCH_ANALYTICS = "MASTERLEAGUEMATCH_RESULT",
        INPUT_KEY_USE_CHRACTER_ID = "USE_CHRACTER_ID", INPUT_KEY_TARGET_CHRACTER_ID = "TARGET_CHRACTER_ID", INPUT_KEY_TARGET = "TARGET", INPUT_KEY_PREDICTION_TYPE = "PREDICTION_TYPE";

    static MasterLeagueManager Manager => MasterLeagueManager.instance;

    /// <summary>A failure is told to nobody: the league shows them when it can.</summary>
    public static void RequestMasterLeagueScoreTopRankers(Action<List<MatchUserProfileHub>> onResult) =>
        Ask<List<string>>(ZRServiceAddress.MasterLeague.url_requestMasterLeagueScoreRankers, ApplyCommonParam(), "PICKED_USER_LIST", (result, texts) =>
        {
            if (result.isSuccess)
                onResult([.. (texts ?? []).Select(ReadHub).OfType<MatchUserProfileHub>()]);
        }, quiet: true);

    public static void RequestMasterLeagueHub(OnMasterLeagueHub onResult) => Ask(ZRServiceAddress.MasterLeague.url_requestMasterLeagueHub, ApplyCommonParam(), answer =>
    {
        onResult(answer.ToObject<int>("MASTERLEAGUE_GAME_NUMBER"), ReadHub(answer.ToObject<string>("BEST_DEFENSE_USER")), ReadHub(answer.ToObject<string>("SEASON_CHAMPION_USER")),
            (eMasterLeagueState)answer.ToObject<int>("MASTERLEAGUE_STATE"), answer.ToObject<int>("BEST_DEFENSE_USER_SCORE"), answer.ToObject<int>("SEASON_CHAMPION_USER_SCORE"),
            answer.ToObject<string>("SEASON_CHAMPION_USER_REPLAY") ?? "", answer.ToObject<int>("SEASON_CHAMPION_REPLAY_ENEMY_SCORE"),
            answer.ToObject<MasterLeagueScheduleInfo>("MASTERLEAGUE_SCHEDULE_INFO"), (eMasterLeaguePlayerType)answer.ToObject<int>("MEMBER_STATE"));
        TakeVotes(answer);
    });

    public static void RequestMasterLeagueInfo(OnRequestMasterLeagueInfo onResult) => Ask(ZRServiceAddress.MasterLeague.url_requestMasterLeagueInfo, ApplyCommonParam(), answer => onResult(
        answer.ToObject<MasterLeagueScheduleInfo>("MASTERLEAGUE_SCHEDULE_INFO"), (eMasterLeagueState)answer.ToObject<int>("MASTERLEAGUE_STATE"), answer.ToObject<int>("MASTERLEAGUE_GAME_NUMBER"),
        answer.ToObject<List<MasterLeaguePreliminaryTargetInfo>>("PRELIMINARY_TARGET_LIST") ?? [], answer.ToObject<List<MasterLeagueFinalTargetInfo>>("FINAL_TARGET_LIST") ?? [],
        answer.ToObject<List<MasterLeagueMemberInfo>>("MASTERLEAGUE_MEMBER_LIST") ?? [], (eMasterLeaguePlayerType)answer.ToObject<int>("MEMBER_STATE"), ReadTeams(answer)));

    public static void RequestMasterLeaguePreliminaryMembersInfo(bool isLastGame, Action<List<MasterLeaguePreliminaryTargetInfo>> onResult) =>
        Ask(ZRServiceAddress.MasterLeague.url_requestMasterLeaguePreliminaryMembersInfo, ApplyCommonParam((INPUT_KEY_IS_LAST_GAME, isLastGame)),
            answer => onResult(answer.ToObject<List<MasterLeaguePreliminaryTargetInfo>>("PRELIMINARY_TARGET_LIST") ?? []));

    public static void RequestMasterLeagueFinalMembersInfo(bool isLastGame, OnMasterLeagueFinalMembersInfo onResult) =>
        Ask(ZRServiceAddress.MasterLeague.url_requestMasterLeagueFinalMembersInfo, ApplyCommonParam((INPUT_KEY_IS_LAST_GAME, isLastGame)),
            answer => onResult(answer.ToObject<List<MasterLeagueFinalTargetInfo>>("FINAL_TARGET_LIST") ?? [], answer.ToObject<List<MasterLeagueReplayInfo>>("FINAL_REPLAY_LIST") ?? []));

    // Who defends for a target.

    public static void RequestMasterLeaguePreliminaryMatchInfo(long memberIndex, Action<MasterLeagueTargetMatchDataInfo?> onResult) =>
        Ask(ZRServiceAddress.MasterLeague.url_requestMasterLeaguePreliminaryMatchInfo, ApplyCommonParam((INPUT_KEY_TARGET_MEMBER_IDX, memberIndex)),
            answer => onResult(answer.ToObject<MasterLeagueTargetMatchDataInfo>("PRELIMINARY_TARGET_MATCHDATA")));

    public static void RequestMasterLeagueFinalMatchInfo(long memberIndex, Action<MasterLeagueTargetMatchDataInfo?> onResult) =>
        Ask(ZRServiceAddress.MasterLeague.url_requestMasterLeagueFinalMatchInfo, ApplyCommonParam((INPUT_KEY_TARGET_MEMBER_IDX, memberIndex)),
            answer => onResult(answer.ToObject<MasterLeagueTargetMatchDataInfo>("FINAL_TARGET_MATCHDATA")));

    // The player's teams.

    public static void RequestMemberPresetMatchData(MasterLeagueTeamCharacterInfoViewModel slot, Action<MatchUserProfile?> onResult) =>
        Ask(ZRServiceAddress.MasterLeague.url_requestMemberPresetMatchData, About(slot, slot.CharacterId),
            answer => onResult(MasterLeagueManager.GetMatchUserProfile(answer.ToObject<string>("MATCH_DATA"))));

    /// <param name="characterID">0 takes out whoever stands there.</param>
    public static void RequestMemberPresetInfoSet(int characterID, MasterLeagueTeamCharacterInfoViewModel slot, Action<List<MasterLeagueMemberPresetInfo>> onResult) =>
        Ask(ZRServiceAddress.MasterLeague.url_requestMemberPresetInfoSet, About(slot, characterID), answer => onResult(ReadTeams(answer)));

    public static void RequestMatchStart(int myCharacterID, BasePlayerData target, Action<bool> onResult) => MatchService.SendStart(ZRServiceAddress.MasterLeague.url_requestGameStart,
        MatchService.WithTarget(ApplyCommonParam((INPUT_KEY_USE_CHRACTER_ID, myCharacterID), (INPUT_KEY_TARGET_CHRACTER_ID, target.MainCharacterID),
            (INPUT_KEY_TARGET_MEMBER_IDX, target.MemberIDX)), target),
        result =>
        {
            if (result.isSuccess || !ErrorCheck(result))
                onResult(result.isSuccess);
        }, target, InGameBuffManager.SetValue);

    public static void RequestGameResult(MasterLeagueMatchResultAnalytics analytics, Action<QuorinsResult, End?> onResult)
    {
        var numbers = new ChallengerMatchAnalytics { my_character_id = GameManager.player?.CharId ?? 0 };
        MatchService.Fill(numbers, GameManager.searchedPlayerData?.Level ?? 0);
        var body = ApplyCommonParam((INPUT_KEY_MATCH_ANALYTICS, ToNode(analytics)), ("MATCH_ANALYTICS", ToNode(numbers)), ("STOP_SEC", GameManager.PAUSED_TIME));
        GameManager.PAUSED_TIME = 0;
        Ask(ZRServiceAddress.MasterLeague.url_requestGameResult, MissionPassManager.instance.AddSkills(body), (result, answer) =>
        {
            if (answer == null)
            {
                onResult(result, null);
                return;
            }

            var worth = MatchService.TakeResult(answer);
            RewardService.ApplyReward(answer.ToObject<List<GameItemReward>>("REWARD_ITEM_INFO"));
            onResult(result, new(worth, answer.ToObject<int>("ADD_MASTERLEAGUE_SCORE"), answer.ToObject<int>("TOTAL_MASTERLEAGUE_SCORE"),
                answer.ToObject<List<RewardItem>>("MASTERLEAGUE_REWARD") ?? [], ReadTeams(answer)));
        }, quiet: true);
    }

    // Votes.

    public static void RequestPredictionInfo(Action<MasterLeaguePredictionInfoPackage> onResult) => Ask(ZRServiceAddress.MasterLeague.url_requestMatchPredictionInfo, ApplyCommonParam(), answer =>
    {
        TakeVotes(answer);
        onResult(new(answer.ToObject<List<MasterLeagueVoteInfo>>("VOTE_INFO") ?? [], answer.ToObject<List<MasterLeaguePredictionResultInfo>>("MASTERLEAGUE_PREDICTION_RESULT") ?? []));
    });

    public static void RequestPredictionBetting(long targetMemberIdx, bool isCash, Action onResult) =>
        Ask(ZRServiceAddress.MasterLeague.url_requestBetting, ApplyCommonParam((INPUT_KEY_TARGET, targetMemberIdx), (INPUT_KEY_PRICE_IS_CASH, isCash)), answer =>
        {
            TakeVotes(answer);
            onResult();
        });

    public static void RequestGetPredictionReward(int gameNumber, eMasterLeaguePredictionType predictionType, Action<List<GameItemReward>> onResult) =>
        Ask(ZRServiceAddress.MasterLeague.url_requestMatchPredictionReward, ApplyCommonParam((INPUT_KEY_GAME_NUMBER, gameNumber), (INPUT_KEY_PREDICTION_TYPE, (int)predictionType)), answer =>
        {
            TakeVotes(answer);
            var rewards = answer.ToObject<List<GameItemReward>>("REWARD_ITEM_INFO") ?? [];
            RewardService.ApplyReward(rewards);
            onResult(rewards);
        });

    static JsonData ApplyCommonParam(params ReadOnlySpan<(string Key, JsonData? Value)> values)
    {
        var packet = Body(values);
        (packet["MASTERLEAGUE_GAME_NUMBER"], packet["MASTERLEAGUE_STATE"]) = (Manager.CurrentMasterLeagueSeason, (int)Manager.CurrentMasterLeagueState);
        return packet;
    }

    static JsonData About(MasterLeagueTeamCharacterInfoViewModel slot, int characterID) =>
        ApplyCommonParam((INPUT_KEY_CHARACTER_ID, characterID), (INPUT_KEY_TEAM_TYPE, (int)slot.TeamType), (INPUT_KEY_ORDER, slot.ORDER));

    /// <summary>Only a success is answered; the player reads why there was none.</summary>
    static void Ask(string path, JsonData body, Action<JsonData> onSuccess) => Ask(path, body, (result, answer) =>
    {
        if (answer != null)
            onSuccess(answer);
        else
            ErrorCheck(result);
    }, quiet: true);

    /// <summary>True when the phase is over, and the league leads the player back.</summary>
    static bool ErrorCheck(QuorinsResult result)
    {
        var isOver = result.Equals(ExceptionCodes.MASTERLEAGUE_STATE_CHANGED);
        if (isOver)
            Manager.OnEventErrorRefresh();
        else
            Prompts.current.ShowRequestFailed(result);
        return isOver;
    }

    static void TakeVotes(JsonData answer) => Manager.SetMasterLeaguePredictionInfoList(answer.ToObject<List<MasterLeaguePredictionInfo>>("MASTERLEAGUE_PREDICTION_INFO"));

    static List<MasterLeagueMemberPresetInfo> ReadTeams(JsonData answer) => answer.ToObject<List<MasterLeagueMemberPresetInfo>>("MASTERLEAGUE_PRESET") ?? [];

    static MatchUserProfileHub? ReadHub(string? text) => string.IsNullOrEmpty(text) ? null : JsonMapper.ToObject<MatchUserProfileHub>(text);
}
