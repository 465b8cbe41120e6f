namespace Game.Features.Clans;

/// <summary>Requests about battles. <see cref="ClanManager.ClanBattleNetWorkErrorProcess"/> says why the server refused.</summary>
public sealed partial class ClanService
{
    // Keys that don't say what they mean.
    const string CLAN_MEMBER_INDEX = "REQUEST_MEMBER_IDX", CLAN_MEMBER_CURRENTDATA = "CURRENT_DATA", MATCH_INDEX = "MATCH_IDX", CLAN_MATCH_VERSUS_INFO = "CLANMATCH_VERSUS_INFO",
        CLAN_BATTLE_MY_CHARACTER = "PICKED_MY_DATA", CLAN_BATTLE_PLAY_DATA = "GAME_PLAY_DATA", CLAN_BATTLE_REWARDS = "REWARD_ITEM_INFO",
        PALYER_MATCH_URL_DATA_1 = "PALYER_MATCH_DATA_URL_1", PALYER_MATCH_URL_DATA_2 = "PALYER_MATCH_DATA_URL_2", PALYER_MATCH_URL_DATA_3 = "PALYER_MATCH_DATA_URL_3";

    public delegate void OnRequestClanPresetData(QuorinsResult result, ClanMatchPresetInfo? clanBattleMatchPresetInfo);

    public delegate void OnRequestClanSetPreset(QuorinsResult result, ClanMatchPresetInfo? clanBattleMatchPresetInfo, List<ClanMemberInfo>? clanMemberList);

    /// <param name="clanMemberList">Members who don't fight.</param>
    public delegate void OnRequestClanMatch(QuorinsResult result, ClanInfo? clanInfo, List<ClanMatchQueueMember>? clanMatchMemberList, List<ClanMemberInfo>? clanMemberList);

    /// <inheritdoc cref="OnRequestClanMatch"/>
    public delegate void OnRequestClanMatchQueueMemberList(QuorinsResult result, ClanInfo? clanInfo, List<ClanMatchQueueMember>? clanMatchMemberList, List<ClanMemberInfo>? clanMemberList);

    public delegate void OnRequestClanMatchCancel(QuorinsResult result, ClanInfo? clanInfo);

    /// <summary>The three boxers with whom somebody defends; none in a place that he has left empty.</summary>
    public delegate void OnRequestClanMatchPlayerData(QuorinsResult? result, MatchUserProfileHub? userProfile1, MatchUserProfileHub? userProfile2, MatchUserProfileHub? userProfile3);

    /// <summary>The same, or addresses where they can be had.</summary>
    public delegate void OnRequestClanMatchPlayerDataURL(QuorinsResult result, string userProfileURL1, string userProfileURL2, string userProfileURL3,
        MatchUserProfileHub? userProfile1, MatchUserProfileHub? userProfile2, MatchUserProfileHub? userProfile3);

    public delegate void OnRequestClanMatchVersusInfo(QuorinsResult result, ClanMatchVersusTotalInfo? vsInfo);

    /// <param name="myCharacterProfile">The player's boxer with all that his clan adds.</param>
    /// <param name="gamePlayData">How the other player boxes, as far as the server has seen it.</param>
    public delegate void OnRequestClanMatchStart(QuorinsResult result, MatchUserProfileHub? myCharacterProfile, GamePlayData? gamePlayData);

    public delegate void OnRequestClanMatchResult(QuorinsResult result, int claBattlePointTotal, int claBattlePointAdd, int clanCoinTotal, int clanCoinAdd, List<GameItemReward>? rewardList);

    public delegate void OnRequestClanMatchReward(QuorinsResult result, ClanMatchResultSimple? clanMatchResult);

    public delegate void OnRequestClanMatchReplayInfo(QuorinsResult result, List<ClanMatchReplayInfo>? clanMatchReplayInfo);

    public delegate void OnRequestGetMyClanMatchState(QuorinsResult result, ClanMatchState clanBattleMatchState);

    public delegate void OnRequestClanHistory(QuorinsResult result, ClanMatchDetailInfo? clanMatchDetailInfo);

    public static void RequestClanPresetData(OnRequestClanPresetData result) =>
        Ask<ClanMatchPresetInfo>(ZRServiceAddress.url_requestClanPresetData, null, "CLAN_CHARATER_PRESET_INFO", result.Invoke, quiet: true);

    /// <summary>What is not named stays.</summary>
    public static void RequestClanSetPreset(OnRequestClanSetPreset result, int? vehicleid = null, int? characterID1 = null, int? characterID2 = null, int? characterID3 = null)
    {
        var body = GetInputJsonData();
        foreach (var (key, value) in new[]
        {
            ("VEHICLEID", vehicleid), ("CHARACTER_ID_1PRESET", characterID1), ("CHARACTER_ID_2PRESET", characterID2), ("CHARACTER_ID_3PRESET", characterID3),
        })
            if (value is { } id)
                body[key] = id;
        Ask(ZRServiceAddress.url_requestClanSetPreset, body, (end, answer) => result(end, answer.ToObject<ClanMatchPresetInfo>("CLAN_CHARATER_PRESET_INFO"), Members(answer)), quiet: true);
    }

    /// <summary>Enters the clan into the next battle.</summary>
    public static void RequestClanMatch(long clanIndex, List<long> clanMemberIDList, int matchingMemberCount, int tierTotalSum, OnRequestClanMatch result) =>
        Ask(ZRServiceAddress.url_requestClanMatch, Body(("CLAN_IDX", clanIndex), ("MATCHING_MEMBER_COUNT", matchingMemberCount), ("TIER_TOTAL", tierTotalSum),
            ("CLAN_MATCH_MEMBER_ID_LIST", ToNode(clanMemberIDList))), (end, answer) => result(end, answer.ToObject<ClanInfo>("CLAN_INFO"), Queue(answer), Members(answer)), quiet: true);

    public static void RequestClanMatchQueueMemberList(OnRequestClanMatchQueueMemberList result) => Ask(ZRServiceAddress.url_requestClanMatchQueueMemberList, null,
        (end, answer) => result(end, answer.ToObject<ClanInfo>("CLAN_INFO"), Queue(answer), Members(answer)), quiet: true);

    public static void RequestClanMatchCancel(long clanIndex, OnRequestClanMatchCancel result) =>
        Ask<ClanInfo>(ZRServiceAddress.url_requestClanMatchCancel, Of(clanIndex), "CLAN_INFO", result.Invoke, quiet: true);

    public static void RequestGetMyClanMatchState(long clanIndex, OnRequestGetMyClanMatchState result) => Ask(ZRServiceAddress.url_getMyClanMatchState, Of(clanIndex),
        (end, answer) => result(end, answer.ContainsKey("CLAN_MATCH_STATE") ? (ClanMatchState)answer.ToObject<int>("CLAN_MATCH_STATE") : ClanMatchState.NONE), quiet: true);

    /// <param name="currentData">As he is now, even if his defence was written down when the battle began.</param>
    public static void RequestClanMatchPlayerData(long clanIndex, long memberIndex, bool currentData, OnRequestClanMatchPlayerDataURL result) =>
        Ask(ZRServiceAddress.url_requestClanMatchPlayerData, Body(("CLAN_IDX", clanIndex), (CLAN_MEMBER_INDEX, memberIndex), (CLAN_MEMBER_CURRENTDATA, currentData)), (end, answer) =>
            result(end, answer.ToObject<string>(PALYER_MATCH_URL_DATA_1) ?? "", answer.ToObject<string>(PALYER_MATCH_URL_DATA_2) ?? "", answer.ToObject<string>(PALYER_MATCH_URL_DATA_3) ?? "",
                answer.ToObject<MatchUserProfileHub>("PALYER_MATCH_DATA_1"), answer.ToObject<MatchUserProfileHub>("PALYER_MATCH_DATA_2"),
                answer.ToObject<MatchUserProfileHub>("PALYER_MATCH_DATA_3")), quiet: true);

    public static void RequestClanMatchVersusInfo(long matchIndex, OnRequestClanMatchVersusInfo result) =>
        Ask<ClanMatchVersusTotalInfo>(ZRServiceAddress.url_requestClanMatchVersusInfo, Body((MATCH_INDEX, matchIndex)), CLAN_MATCH_VERSUS_INFO, result.Invoke, quiet: true);

    /// <summary>Begins an attack.</summary>
    public static void RequestClanMatchStart(int myCharacterID, long opponentClanIndex, long opponentMemberIndex, int opponentCharacterIndex, long opponentScore,
        int opponentSkillID1, int opponentSkillID2, int opponentSkillID3, OnRequestClanMatchStart result) =>
        Ask(ZRServiceAddress.url_requestClanMatchStart, Body(("USE_CHRACTER_ID", myCharacterID), ("TARGET_CLAN_IDX", opponentClanIndex), ("TARGET_MEMBER_IDX", opponentMemberIndex),
            ("TARGET_CHRACTER_ID", opponentCharacterIndex), ("TARGET_SKILL_ID_01", opponentSkillID1), ("TARGET_SKILL_ID_02", opponentSkillID2), ("TARGET_SKILL_ID_03", opponentSkillID3),
            ("TARGET_SCORE", opponentScore)), (end, answer) =>
            result(end, answer.ToObject<MatchUserProfileHub>(CLAN_BATTLE_MY_CHARACTER), answer.ToObject<GamePlayData>(CLAN_BATTLE_PLAY_DATA)), quiet: true);

    public static void RequestClanMatchResult(ClanMatchResultAnalytics clanBattleResultAnalytics, OnRequestClanMatchResult result) =>
        Ask(ZRServiceAddress.url_requestClanMatchResult, MatchService.AddBlows(Body(("CLANMATCH_RESULT", ToNode(clanBattleResultAnalytics)))), (end, answer) =>
            result(end, answer.ToObject<int>("CLAN_BATTLE_POINT"), answer.ToObject<int>("ADD_CLAN_BATTLE_POINT"), answer.ToObject<int>("CLAN_COIN"), answer.ToObject<int>("ADD_CLAN_COIN"),
                answer.ToObject<List<GameItemReward>>(CLAN_BATTLE_REWARDS)), quiet: true);

    /// <summary>How the last battle ended; none when the player knows it.</summary>
    public static void RequestClanMatchReward(long clanIndex, OnRequestClanMatchReward result) =>
        Ask(ZRServiceAddress.url_requestClanMatchResultSimple, Of(clanIndex), (end, answer) =>
        {
            RewardService.ApplyReward(answer.ToObject<List<GameItemReward>>(CLAN_BATTLE_REWARDS));
            result(end, answer.ToObject<ClanMatchResultSimple>("CLAN_BATTLE_RESULT_SIMPLE"));
        }, quiet: true);

    /// <param name="isRecent">Of the last battle, not of the one that runs.</param>
    public static void RequestClanMatchReplayInfo(long clanIndex, bool isRecent, OnRequestClanMatchReplayInfo result) => Ask<List<ClanMatchReplayInfo>>(
        ZRServiceAddress.url_requestClanMatchReplayInfo, Body(("CLAN_IDX", clanIndex), ("RECENT", isRecent)), "CLAN_BATTLE_REPLAY_INFO", result.Invoke, quiet: true);

    /// <summary>The last battle in numbers.</summary>
    public static void RequestClanBattleHistory(long clanIndex, OnRequestClanHistory result) =>
        Ask<ClanMatchDetailInfo>(ZRServiceAddress.url_requestClanHistory, Of(clanIndex), "CLAN_MATCH_HOSTORY", result.Invoke, quiet: true);

    static List<ClanMatchQueueMember>? Queue(JsonData? answer) => answer.ToObject<List<ClanMatchQueueMember>>("CLAN_MATCH_QUEUE_MEMBER_LIST");
}
