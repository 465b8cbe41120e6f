/*
 * Sends the requests that found a clan and later change its settings, mark, name, notice and chat
 * message. Each method packs its arguments into a body and hands it with an address to Ask or Do;
 * Ask also reads objects out of the answer, while Do passes on the result alone. Nothing is stored
 * here, so a caller that shows the clan has to take the new ClanInfo from its callback. The clan
 * info may be null, so look at the result first.
 */
namespace Game.Features.Clans;

public sealed partial class ClanService
{
    public delegate void OnCreateClan(QuorinsResult result, ClanInfo? clanInfo, List<ClanMemberInfo>? clanMemberList, ClanSponsorInfo? sponsorInfo);

    public delegate void OnCheckClanNameDuplicate(QuorinsResult result);

    /// <summary>Also for a new mark or a new name.</summary>
    public delegate void OnChangeClanOption(QuorinsResult result, ClanInfo? clanInfo);

    /// <summary>Also for what stands above the chat.</summary>
    public delegate void OnUpdateClanNotice(QuorinsResult result);

    /// <summary>Whoever is in another clan already has to begin the game anew; nobody else hears of it.</summary>
    /// <param name="isCash">Pays with diamonds.</param>
    public static void CreateClan(bool isCash, string clanName, string symbolMarkId, string introduction, bool is_auto_join, string language, int join_condition,
        OnCreateClan onCreateClan) => Ask(ZRServiceAddress.url_createClan,
        Body(("CLAN_NAME", clanName), ("SYMBOL_MARK_ID", symbolMarkId), ("NOTICE", introduction), ("IS_AUTO_JOIN", is_auto_join),
            ("PRICE_IS_CASH", isCash), ("LANGUAGE", language), ("JOIN_CONDITION", join_condition)), (result, answer) =>
        {
            // When IsElsewhere returns true the callback is skipped altogether, so a caller must
            // not count on it to close a dialog or free a button. Other refusals still arrive
            // there, told apart by the result.
            if (!ClanRefusals.IsElsewhere(result, ExceptionCodes.CLAN_CREATE_FAIL_ALREADY_JOIN_OTHER_CLAN))
                onCreateClan(result, answer.ToObject<ClanInfo>("CLAN_INFO"), Members(answer), answer.ToObject<ClanSponsorInfo>("CLAN_SPONSOR_INFO"));
        }, quiet: true);

    /// <summary>Refused when the name is taken or not allowed.</summary>
    public static void CheckClanNameDuplicate(string clanName, OnCheckClanNameDuplicate onCheckClanNameDuplicate) =>
        Do(ZRServiceAddress.url_checkClanNameDuplicate, Body(("CLAN_NAME", clanName)), onCheckClanNameDuplicate.Invoke, quiet: true);

    /// <summary>
    /// All five settings go out together, so pass the present value of those that shall stay. The
    /// language travels as LANGUAGE_CONDITION here, but as LANGUAGE in CreateClan.
    /// </summary>
    public static void ChangeClanOption(long clanIdx, bool isAutoJoin, bool isShowClanRecommend, bool isShowClanSearch, int joinCondition, string languageCondition,
        OnChangeClanOption onChangeClanOption) => Ask<ClanInfo>(ZRServiceAddress.url_changeClanOption,
        Body(("CLAN_IDX", clanIdx), ("IS_AUTO_JOIN", isAutoJoin), ("IS_SHOW_CLAN_RECOMMEND", isShowClanRecommend),
            ("IS_SHOW_CLAN_SEARCH", isShowClanSearch), ("JOIN_CONDITION", joinCondition), ("LANGUAGE_CONDITION", languageCondition)), "CLAN_INFO", onChangeClanOption.Invoke);

    public static void ChangeClanMark(long clanIdx, string strMark, OnChangeClanOption onChangeClanOption) =>
        Ask<ClanInfo>(ZRServiceAddress.url_changeSymbolMark, Body(("CLAN_IDX", clanIdx), ("SYMBOL_MARK_ID", strMark)), "CLAN_INFO", onChangeClanOption.Invoke);

    /// <summary>
    /// Asks with quiet set, unlike ChangeClanMark and ChangeClanOption, though all three share one
    /// callback type.
    /// </summary>
    public static void UpdateClanName(long clanIdx, string name, OnChangeClanOption onChangeClanOption) =>
        Ask<ClanInfo>(ZRServiceAddress.url_changeClanName, Body(("CLAN_IDX", clanIdx), ("CLAN_NAME", name)), "CLAN_INFO", onChangeClanOption.Invoke, quiet: true);

    /// <summary>
    /// NOTICE is also the key under which CreateClan sends its introduction. No clan info comes
    /// back, so the caller must keep the new text itself.
    /// </summary>
    public static void UpdateClanNotice(long clanIdx, string notice, OnUpdateClanNotice onUpdateClanNotice) =>
        Do(ZRServiceAddress.url_updateClanNotice, Body(("CLAN_IDX", clanIdx), ("NOTICE", notice)), onUpdateClanNotice.Invoke);

    /// <summary>What stands above the chat.</summary>
    public static void UpdateClanMessage(long clanIdx, string message, OnUpdateClanNotice onUpdateClanNotice) =>
        Do(ZRServiceAddress.url_updateClanMessage, Body(("CLAN_IDX", clanIdx), ("MESSAGE", message)), onUpdateClanNotice.Invoke);
}
