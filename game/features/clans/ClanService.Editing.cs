namespace Game.Features.Clans;

public sealed partial class ClanService
{
    /// <param name="isCash">Pays with diamonds.</param>
    public static void CreateClan(bool isCash, string clanName, string symbolMarkId, string introduction, bool is_auto_join, string language, int join_condition,
        Action<QuorinsResult, JsonData?> result) => Ask(ZRServiceAddress.url_createClan,
        Body(("CLAN_NAME", clanName), ("SYMBOL_MARK_ID", symbolMarkId), ("NOTICE", introduction), ("IS_AUTO_JOIN", is_auto_join),
            ("PRICE_IS_CASH", isCash), ("LANGUAGE", language), ("JOIN_CONDITION", join_condition)), result, quiet: true);

    /// <summary>Refused when the name is taken or not allowed.</summary>
    public static void CheckClanNameDuplicate(string clanName, Action<QuorinsResult> result) =>
        Do(ZRServiceAddress.url_checkClanNameDuplicate, Body(("CLAN_NAME", clanName)), result, quiet: true);

    public static void ChangeClanOption(long clanIdx, bool isAutoJoin, bool isShowClanRecommend, bool isShowClanClanSearch, int joinCondition, string languageCondition,
        Action<QuorinsResult, ClanInfo?> result) => Ask(ZRServiceAddress.url_changeClanOption,
        Body(("CLAN_IDX", clanIdx), ("IS_AUTO_JOIN", isAutoJoin), ("IS_SHOW_CLAN_RECOMMEND", isShowClanRecommend),
            ("IS_SHOW_CLAN_SEARCH", isShowClanClanSearch), ("JOIN_CONDITION", joinCondition), ("LANGUAGE_CONDITION", languageCondition)), "CLAN_INFO", result);

    public static void ChangeClanMark(long clanIdx, string strMark, Action<QuorinsResult, ClanInfo?> result) =>
        Ask(ZRServiceAddress.url_changeSymbolMark, Body(("CLAN_IDX", clanIdx), ("SYMBOL_MARK_ID", strMark)), "CLAN_INFO", result);

    public static void UpdateClanName(long clanIdx, string name, Action<QuorinsResult, ClanInfo?> result) =>
        Ask(ZRServiceAddress.url_changeClanName, Body(("CLAN_IDX", clanIdx), ("CLAN_NAME", name)), "CLAN_INFO", result, quiet: true);

    public static void UpdateClanNotice(long clanIdx, string notice, Action<QuorinsResult> result) =>
        Do(ZRServiceAddress.url_updateClanNotice, Body(("CLAN_IDX", clanIdx), ("NOTICE", notice)), result);

    /// <summary>What stands above the chat.</summary>
    public static void UpdateClanMessage(long clanIdx, string message, Action<QuorinsResult> result) =>
        Do(ZRServiceAddress.url_updateClanMessage, Body(("CLAN_IDX", clanIdx), ("MESSAGE", message)), result);

    public static void UpdateClanIntroduction(long clanIdx, string introduction, Action<QuorinsResult> result) =>
        Do(ZRServiceAddress.url_updateClanIntroduction, Body(("CLAN_IDX", clanIdx), ("INTRODUCTION", introduction)), result);
}
