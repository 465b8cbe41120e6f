namespace Game.Features.Clans;

/// <summary>
/// Requests about clans. Whoever asks says why the server refused, as many refusals have words of their own; <see cref="ClanRefusals"/> has them.
/// </summary>
/// <remarks>
/// ClanService.cs          the player's clan, others, and the best
/// ClanService.Members.cs  who is in it
/// ClanService.Editing.cs  founding and changing it
/// ClanService.Talk.cs     chat and news
/// ClanService.Skills.cs   what it teaches
/// </remarks>
public sealed partial class ClanService : ServiceBase
{
    public static void GetMyClanInfo(long clanIdx, Action<QuorinsResult, JsonData?> result) => Ask(ZRServiceAddress.url_getMyClanInfo, Of(clanIdx), result, quiet: true);

    public static void RequestRefreshClanInfo(long clanIdx, Action<QuorinsResult, JsonData?> result) =>
        Ask(ZRServiceAddress.url_requestRefreshClanInfo, Of(clanIdx), result, quiet: true);

    public static void GetClanProfileInfo(long clanIdx, Action<QuorinsResult, ClanProfileInfo?> result) =>
        Ask(ZRServiceAddress.url_getClanProfileInfo, Of(clanIdx), "CLAN_PROFILE_INFO", result);

    public static void GetClanRecommendList(Action<QuorinsResult, List<ClanInfo>?> result) => Ask(ZRServiceAddress.url_getClanRecommendList, null, "CLAN_LIST", result);

    /// <summary>Neither clan nor members when nobody is called that.</summary>
    public static void SearchClan(long clanIdx, Action<QuorinsResult, ClanInfo?, List<ClanMemberInfo>?> result) => Search(Of(clanIdx), result);

    /// <inheritdoc cref="SearchClan(long, Action{QuorinsResult, ClanInfo?, List{ClanMemberInfo}?})"/>
    public static void SearchClan(string clanName, Action<QuorinsResult, ClanInfo?, List<ClanMemberInfo>?> result) => Search(Body(("CLAN_NAME", clanName)), result);

    /// <param name="isAutoJoin">Only clans that take everybody at once.</param>
    public static void RequestClanDetailSearchList(bool isAutoJoin, bool useLanguageCondition, string language, int minimumScore, int maximumScore, Action<QuorinsResult, List<ClanInfo>?> result) =>
        Ask(ZRServiceAddress.url_requestClanDetailSearchList, Body(("JOIN_TYPE", isAutoJoin), ("USE_LANGUAGE_CONDITION", useLanguageCondition), ("LANGUAGE", language),
            ("MINIMUM_SCORE", minimumScore), ("MAXIMUM_SCORE", maximumScore)), "CLAN_LIST", result);

    /// <summary>The best clans of all time.</summary>
    public static void RequestClanLeaderBoard(int pageNumber, int rowsCount, Action<QuorinsResult, List<ClanInfo>?> result) =>
        Ask(ZRServiceAddress.url_getClanLeaderBoard, Body(("PAGE_NUMBER", pageNumber), ("ROWS_PER_PAGE", rowsCount)), "CLAN_LIST", result);

    /// <summary>The best clans of this season.</summary>
    public static void RequestClanSeasonLeaderBoard(int pageNumber, int rowsCount, Action<QuorinsResult, List<ClanInfo>?> result) =>
        Ask(ZRServiceAddress.url_getClanLeaderBoardSeason, Body(("PAGE_NUMBER", pageNumber), ("ROWS_PER_PAGE", rowsCount)), "CLAN_LIST", result);

    /// <summary>Asked before the hall opens: without its answer nobody stands there.</summary>
    public static void RequestClanHubRanker(long clanIndex, Action<QuorinsResult, JsonData?> result) => Ask(ZRServiceAddress.url_requestClanHub, Of(clanIndex), result, quiet: true);

    static JsonData Of(long clanIdx) => Body(("CLAN_IDX", clanIdx));

    static JsonData Of(long clanIdx, long targetMemberIdx) => Body(("CLAN_IDX", clanIdx), ("TARGET_MEMBER_IDX", targetMemberIdx));

    static void Search(JsonData body, Action<QuorinsResult, ClanInfo?, List<ClanMemberInfo>?> result) => Ask(ZRServiceAddress.url_searchClan, body, (end, answer) =>
        result(end, answer.ToObject<ClanInfo>("CLAN_INFO"), answer.ToObject<List<ClanMemberInfo>>("CLAN_MEMBER_LIST")));
}
