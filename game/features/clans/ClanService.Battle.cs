namespace Game.Features.Clans;

public sealed partial class ClanService
{
    public static void RequestClanPresetData(Action<QuorinsResult, ClanMatchPresetInfo?> result) =>
        Ask(ZRServiceAddress.url_requestClanPresetData, null, "CLAN_CHARATER_PRESET_INFO", result, quiet: true);

    /// <param name="changes">Slot and boxer; slot 0 is the vehicle. What is not named stays.</param>
    public static void RequestClanSetPreset(IReadOnlyDictionary<int, int> changes, Action<QuorinsResult, JsonData?> result)
    {
        var body = GetInputJsonData();
        foreach (var (slot, id) in changes)
            body[slot == 0 ? "VEHICLEID" : $"CHARACTER_ID_{slot}PRESET"] = id;
        Ask(ZRServiceAddress.url_requestClanSetPreset, body, result, quiet: true);
    }

    /// <summary>Enters the clan into the next battle.</summary>
    public static void RequestClanMatch(long clanIndex, List<long> clanMemberIDList, int tierTotalSum, Action<QuorinsResult, JsonData?> result) =>
        Ask(ZRServiceAddress.url_requestClanMatch, Body(("CLAN_IDX", clanIndex), ("MATCHING_MEMBER_COUNT", clanMemberIDList.Count), ("TIER_TOTAL", tierTotalSum),
            ("CLAN_MATCH_MEMBER_ID_LIST", ToNode(clanMemberIDList))), result, quiet: true);

    public static void RequestClanMatchQueueMemberList(Action<QuorinsResult, JsonData?> result) => Ask(ZRServiceAddress.url_requestClanMatchQueueMemberList, null, result, quiet: true);

    public static void RequestClanMatchCancel(long clanIndex, Action<QuorinsResult, ClanInfo?> result) =>
        Ask(ZRServiceAddress.url_requestClanMatchCancel, Of(clanIndex), "CLAN_INFO", result, quiet: true);

    public static void RequestGetMyClanMatchState(long clanIndex, Action<QuorinsResult, ClanMatchState> result) => Ask(ZRServiceAddress.url_getMyClanMatchState, Of(clanIndex),
        (end, answer) => result(end, answer.ContainsKey("CLAN_MATCH_STATE") ? (ClanMatchState)answer.ToObject<int>("CLAN_MATCH_STATE") : ClanMatchState.NONE), quiet: true);

    /// <summary>The three boxers with whom somebody defends; none in a place that he has left empty.</summary>
    public static void RequestClanMatchPlayerData(long clanIndex, long memberIndex, Action<QuorinsResult, MatchUserProfileHub?[]> result) =>
        Ask(ZRServiceAddress.url_requestClanMatchPlayerData, Body(("CLAN_IDX", clanIndex), ("REQUEST_MEMBER_IDX", memberIndex), ("CURRENT_DATA", true)), (end, answer) =>
            result(end, [.. Enumerable.Range(1, 3).Select(slot => answer.ToObject<MatchUserProfileHub>($"PALYER_MATCH_DATA_{slot}"))]), quiet: true);

    public static void RequestClanMatchVersusInfo(long matchIndex, Action<QuorinsResult, ClanMatchVersusTotalInfo?> result) =>
        Ask(ZRServiceAddress.url_requestClanMatchVersusInfo, Body(("MATCH_IDX", matchIndex)), "CLANMATCH_VERSUS_INFO", result, quiet: true);

    /// <summary>Begins an attack. The answer brings the player's boxer and the habits of the other.</summary>
    public static void RequestClanMatchStart(int myCharacterID, MatchUserProfileHub opponent, long opponentClanIndex, Action<QuorinsResult, JsonData?> result)
    {
        var skills = (opponent.SkillSlots ?? []).Where(slot => slot.SlotIdx is 2 or 3 or 4).Select(slot => (int)slot.EquippedSkillId).Concat([0, 0, 0]).Take(3).ToArray();
        Ask(ZRServiceAddress.url_requestClanMatchStart, Body(("USE_CHRACTER_ID", myCharacterID), ("TARGET_CLAN_IDX", opponentClanIndex), ("TARGET_MEMBER_IDX", opponent.MemberIdx),
            ("TARGET_CHRACTER_ID", opponent.Character_preset_data!.Character_id), ("TARGET_SKILL_ID_01", skills[0]), ("TARGET_SKILL_ID_02", skills[1]), ("TARGET_SKILL_ID_03", skills[2]),
            ("TARGET_SCORE", opponent.SCORE)), result, quiet: true);
    }

    public static void RequestClanMatchResult(ClanMatchResultAnalytics clanBattleResultAnalytics, Action<QuorinsResult, JsonData?> result) =>
        Ask(ZRServiceAddress.url_requestClanMatchResult, Body(("CLANMATCH_RESULT", ToNode(clanBattleResultAnalytics))), (end, answer) =>
        {
            RewardService.ApplyReward(answer.ToObject<List<GameItemReward>>("REWARD_ITEM_INFO"));
            result(end, answer);
        }, quiet: true);

    /// <summary>How the last battle ended; none when the player knows it.</summary>
    public static void RequestClanMatchReward(long clanIndex, Action<QuorinsResult, ClanMatchResultSimple?> result) =>
        Ask(ZRServiceAddress.url_requestClanMatchResultSimple, Of(clanIndex), (end, answer) =>
        {
            RewardService.ApplyReward(answer.ToObject<List<GameItemReward>>("REWARD_ITEM_INFO"));
            result(end, answer.ToObject<ClanMatchResultSimple>("CLAN_BATTLE_RESULT_SIMPLE"));
        }, quiet: true);

    /// <param name="isRecent">Of the last battle, not of the one that runs.</param>
    public static void RequestClanMatchReplayInfo(long clanIndex, bool isRecent, Action<QuorinsResult, List<ClanMatchReplayInfo>?> result) =>
        Ask(ZRServiceAddress.url_requestClanMatchReplayInfo, Body(("CLAN_IDX", clanIndex), ("RECENT", isRecent)), "CLAN_BATTLE_REPLAY_INFO", result, quiet: true);

    /// <summary>The last battle in numbers.</summary>
    public static void RequestClanBattleHistory(long clanIndex, Action<QuorinsResult, ClanMatchDetailInfo?> result) =>
        Ask(ZRServiceAddress.url_requestClanHistory, Of(clanIndex), "CLAN_MATCH_HOSTORY", result, quiet: true);

    public static void RequestClanMatchBattleLog(long clanIndex, Action<QuorinsResult, List<ClanMatchBattleInfo>?> result) =>
        Ask(ZRServiceAddress.url_requestClanMatchBattleLog, Of(clanIndex), "CLAN_BATTLE_LOG", result, quiet: true);

    /// <summary>The best clans of the season, the player's own, and who leads the first.</summary>
    public static void RequestClanMatchClanRanking(long clanIndex, Action<QuorinsResult, JsonData?> result) => Ask(ZRServiceAddress.url_requestClanMatchTopRanking, Of(clanIndex), result, quiet: true);
}
