namespace Game.Features.Clans;

/// <summary>
/// Requests about clans. Whoever asks says why the server refused, as many refusals have words of their own; <see cref="ClanRefusals"/> has them.
/// </summary>
/// <remarks>
/// ClanService.cs          the player's clan, others, and the best
/// ClanService.Members.cs  who is in it
/// ClanService.Editing.cs  founding and changing it
/// ClanService.Growth.cs   gifts, boxes and sponsors
/// ClanService.Talk.cs     chat and news
/// ClanService.Skills.cs   what it teaches
/// ClanService.Battle.cs   its battles, ClanService.Hub.cs what is left of them
/// ClanService.War.cs      duels, ClanService.League.cs the league of the duels
/// </remarks>
public sealed partial class ClanService : ServiceBase
{
    public delegate void OnGetMyClanInfo(QuorinsResult result, ClanInfo? clanInfo, List<ClanMemberInfo>? clanMemberList, ClanRewardInfo? rewardInfo, ClanRankInfo? seasonRankInfo,
        ClanSponsorInfo? sponsorInfo);

    /// <param name="attendMemberCount">Members who were there today.</param>
    public delegate void OnRefreshClanInfoResult(QuorinsResult result, ClanInfo? clanInfo, ClanMatchingStateInfo? matchingState, List<ClanSkillItem>? clanSkills, short attendMemberCount);

    public delegate void OnGetClanProfileInfo(QuorinsResult result, ClanProfileInfo? clanProfileInfo);

    public delegate void OnClanRecommendList(QuorinsResult result, List<ClanInfo>? clanList);

    /// <summary>With neither clan nor members when nobody is called that.</summary>
    public delegate void OnSearchClan(QuorinsResult result, ClanInfo? clanInfo, List<ClanMemberInfo>? clanMemberList);

    public delegate void OnGetDetailSearchList(QuorinsResult result, List<ClanInfo>? clanList);

    public delegate void OnClanLeaderBoard(QuorinsResult result, List<ClanInfo>? clanList);

    public static void GetMyClanInfo(long clanIdx, OnGetMyClanInfo onGetMyClanInfo) => Ask(ZRServiceAddress.url_getMyClanInfo, Of(clanIdx), (result, answer) => onGetMyClanInfo(result,
        answer.ToObject<ClanInfo>("CLAN_INFO"), Members(answer), answer.ToObject<ClanRewardInfo>("CLAN_REWARD"), answer.ToObject<ClanRankInfo>("CLAN_SEASON_RANK"),
        answer.ToObject<ClanSponsorInfo>("CLAN_SPONSOR_INFO")), quiet: true);

    public static void RequestRefreshClanInfo(long clan_idx, OnRefreshClanInfoResult onRefreshClanInfoResult) => Ask(ZRServiceAddress.url_requestRefreshClanInfo, Of(clan_idx), (result, answer) =>
        onRefreshClanInfoResult(result, answer.ToObject<ClanInfo>("CLAN_INFO"), answer.ToObject<ClanMatchingStateInfo>("MATCHING_STATE_INFO"),
            answer.ToObject<List<ClanSkillItem>>("CLAN_SKILL_INFO_LIST"), answer.ToObject<short>("ATTEND_MEMBER_COUNT")), quiet: true);

    public static void GetClanProfileInfo(long clanIdx, OnGetClanProfileInfo onGetClanProfileInfo) =>
        Ask<ClanProfileInfo>(ZRServiceAddress.url_getClanProfileInfo, Of(clanIdx), "CLAN_PROFILE_INFO", onGetClanProfileInfo.Invoke);

    public static void GetClanRecommendList(OnClanRecommendList onClanRecommendList) =>
        Ask<List<ClanInfo>>(ZRServiceAddress.url_getClanRecommendList, null, "CLAN_LIST", onClanRecommendList.Invoke);

    public static void SearchClan(long clanIdx, OnSearchClan onSearchClan) => Search(Of(clanIdx), onSearchClan);

    public static void SearchClan(string clanName, OnSearchClan onSearchClan) => Search(Body(("CLAN_NAME", clanName)), onSearchClan);

    /// <param name="isAutoJoin">Only clans that take everybody at once.</param>
    public static void RequestClanDetailSearchList(bool isAutoJoin, bool useLanguageCondition, string language, int minimumScore, int maximumScore, OnGetDetailSearchList onGetDetailSearchList) =>
        Ask<List<ClanInfo>>(ZRServiceAddress.url_requestClanDetailSearchList, Body(("JOIN_TYPE", isAutoJoin), ("USE_LANGUAGE_CONDITION", useLanguageCondition), ("LANGUAGE", language),
            ("MINIMUM_SCORE", minimumScore), ("MAXIMUM_SCORE", maximumScore)), "CLAN_LIST", onGetDetailSearchList.Invoke);

    /// <summary>The best clans of all time.</summary>
    public static void RequestClanLeaderBoard(int pageNumber, int rowsCount, OnClanLeaderBoard onClanLeaderBoard) =>
        Ask<List<ClanInfo>>(ZRServiceAddress.url_getClanLeaderBoard, Body(("PAGE_NUMBER", pageNumber), ("ROWS_PER_PAGE", rowsCount)), "CLAN_LIST", onClanLeaderBoard.Invoke);

    /// <summary>The best clans of this season.</summary>
    public static void RequestClanSeasonLeaderBoard(int pageNumber, int rowsCount, OnClanLeaderBoard onClanLeaderBoard) =>
        Ask<List<ClanInfo>>(ZRServiceAddress.url_getClanLeaderBoardSeason, Body(("PAGE_NUMBER", pageNumber), ("ROWS_PER_PAGE", rowsCount)), "CLAN_LIST", onClanLeaderBoard.Invoke);

    static JsonData Of(long clanIdx) => Body(("CLAN_IDX", clanIdx));

    static JsonData Of(long clanIdx, long targetMemberIdx) => Body(("CLAN_IDX", clanIdx), ("TARGET_MEMBER_IDX", targetMemberIdx));

    static List<ClanMemberInfo>? Members(JsonData? answer) => answer.ToObject<List<ClanMemberInfo>>("CLAN_MEMBER_LIST");

    static void Search(JsonData body, OnSearchClan onSearchClan) =>
        Ask(ZRServiceAddress.url_searchClan, body, (result, answer) => onSearchClan(result, answer.ToObject<ClanInfo>("CLAN_INFO"), Members(answer)));
}
