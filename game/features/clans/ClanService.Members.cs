/*
 * Carries a player's way through a clan: asking to join, being accepted or rejected, changing
 * position, taking over as master, leaving or being expelled. Each request names the clan, the
 * target member or both, as far as it needs them, and its callback gets whatever the answer
 * brings. Joining, accepting, expelling and a change of master return the clan together with its
 * members, read by the shared Members helper. The other requests return one member, one list or
 * just the result. No list is kept here, so callers update their own.
 */
namespace Game.Features.Clans;

public sealed partial class ClanService
{
    /// <param name="resultCode">1: the player is in, and the answer brings the clan. 0: he waits for an answer.</param>
    public delegate void OnJoinClanMember(QuorinsResult result, int resultCode, ClanInfo? clanInfo, List<ClanMemberInfo>? clanMemberList, ClanRewardInfo? rewardInfo,
        ClanRankInfo? seasonRankInfo, ClanSponsorInfo? sponsorInfo);

    /// <summary>
    /// The clanIdx is the one the caller passed in, not a value from the answer, so it is there
    /// even when the request fails.
    /// </summary>
    public delegate void OnJoinCancelClanMember(QuorinsResult result, int resultCode, long clanIdx);

    public delegate void OnAcceptClanMember(QuorinsResult result, ClanInfo? clanInfo, List<ClanMemberInfo>? clanMemberList);

    public delegate void OnRejectClanMember(QuorinsResult result);

    /// <summary>
    /// Here expelMemberIdx is read from the answer, unlike the clanIdx of OnJoinCancelClanMember.
    /// Check the result before removing anybody by it.
    /// </summary>
    public delegate void OnExpelClanMember(QuorinsResult result, ClanInfo? clanInfo, List<ClanMemberInfo>? clanMemberList, long expelMemberIdx);

    public delegate void OnLeaveClanMember(QuorinsResult result);

    /// <summary>
    /// Brings only the changed member, so the caller replaces one entry of its list and not the
    /// whole list.
    /// </summary>
    public delegate void OnChangeClanMemberPosition(QuorinsResult result, ClanMemberInfo? clanMemberInfo);

    public delegate void OnChangeClanMaster(QuorinsResult result, ClanInfo? clanInfo, List<ClanMemberInfo>? clanMemberList);

    public delegate void OnGetClanMemberList(QuorinsResult result, List<ClanMemberInfo>? clanMemberList);

    /// <summary>
    /// Has the same shape as OnGetClanJoinRecvList, and both lists come under JOIN_LIST. Only the
    /// request tells which direction the entries have.
    /// </summary>
    public delegate void OnGetClanJoinReqList(QuorinsResult result, List<ClanJoinHistoryInfo>? joinList);

    public delegate void OnGetClanJoinRecvList(QuorinsResult result, List<ClanJoinHistoryInfo>? joinList);

    public delegate void OnDeleteClanJoinRecvHistory(QuorinsResult result);

    /// <summary>Whoever is in another clan already has to begin the game anew; nobody else hears of it.</summary>
    public static void JoinClanMember(long clanIdx, OnJoinClanMember onJoinClanMember) => Ask(ZRServiceAddress.url_joinClanMember, Of(clanIdx), (result, answer) =>
    {
        // Join and cancel each test their own exception code. When the test is true the callback
        // never runs, so clean up nothing there that must happen in every case.
        if (!ClanRefusals.IsElsewhere(result, ExceptionCodes.CLAN_JOIN_FAIL_ALREADY_JOIN_OTHER_CLAN))
            onJoinClanMember(result, answer.ToObject<int>("RESULT_CODE"), answer.ToObject<ClanInfo>("CLAN_INFO"), Members(answer), answer.ToObject<ClanRewardInfo>("CLAN_REWARD"),
                answer.ToObject<ClanRankInfo>("CLAN_SEASON_RANK"), answer.ToObject<ClanSponsorInfo>("CLAN_SPONSOR_INFO"));
    }, quiet: true);

    /// <inheritdoc cref="JoinClanMember"/>
    public static void JoinCancelClanMember(long clanIdx, long master_member_idx, OnJoinCancelClanMember onJoinCancelClanMember) => Ask(ZRServiceAddress.url_joinCancelClanMember,
        Body(("CLAN_IDX", clanIdx), ("MASTER_MEMBER_IDX", master_member_idx)), (result, answer) =>
        {
            // The lambda holds on to clanIdx, so several cancellations under way at once each
            // report their own clan.
            if (!ClanRefusals.IsElsewhere(result, ExceptionCodes.CLAN_ALREADY_JOIN))
                onJoinCancelClanMember(result, answer.ToObject<int>("RESULT_CODE"), clanIdx);
        }, quiet: true);

    /// <summary>
    /// The clan comes first and the member second. Both are long, so swapping them still compiles
    /// and would send each under the other's meaning; the same goes for rejecting, expelling and
    /// changing the master.
    /// </summary>
    public static void AcceptClanMember(long clanIdx, long targetMemberIdx, OnAcceptClanMember onAcceptClanMember) => Ask(ZRServiceAddress.url_acceptClanMember, Of(clanIdx, targetMemberIdx),
        (result, answer) => onAcceptClanMember(result, answer.ToObject<ClanInfo>("CLAN_INFO"), Members(answer)), quiet: true);

    /// <summary>
    /// Unlike accepting, this returns no clan and no members, as nobody was added. The caller drops
    /// the request from its own list.
    /// </summary>
    public static void RejectClanMember(long clanIdx, long targetMemberIdx, OnRejectClanMember onRejectClanMember) =>
        Do(ZRServiceAddress.url_rejectClanMember, Of(clanIdx, targetMemberIdx), onRejectClanMember.Invoke, quiet: true);

    /// <summary>
    /// Leaves quiet at its default, as ChangeClanMaster and GetClanMemberList do; the other
    /// requests about members set it.
    /// </summary>
    public static void ExpelClanMember(long clanIdx, long targetMemberIdx, OnExpelClanMember onExpelClanMember) => Ask(ZRServiceAddress.url_expelClanMember, Of(clanIdx, targetMemberIdx),
        (result, answer) => onExpelClanMember(result, answer.ToObject<ClanInfo>("CLAN_INFO"), Members(answer), answer.ToObject<long>("EXPEL_MEMBER_IDX")));

    public static void LeaveClanMember(long clanIdx, OnLeaveClanMember onLeaveClanMember) => Do(ZRServiceAddress.url_leaveClanMember, Of(clanIdx), onLeaveClanMember.Invoke, quiet: true);

    /// <summary>
    /// The position is widened from short to int for the body, which keeps its value. It is not
    /// checked here against any range.
    /// </summary>
    public static void ChangeClanMemberPosition(long clanIdx, long targetMemberIdx, short position, OnChangeClanMemberPosition onChangeClanMemberPosition) =>
        Ask<ClanMemberInfo>(ZRServiceAddress.url_changeClanMemberPosition, Body(("CLAN_IDX", clanIdx), ("TARGET_MEMBER_IDX", targetMemberIdx), ("POSITION", (int)position)),
            "CLAN_MEMBER_INFO", onChangeClanMemberPosition.Invoke, quiet: true);

    /// <summary>
    /// Returns the whole member list and not one entry, because two members change their standing
    /// at once.
    /// </summary>
    public static void ChangeClanMaster(long clanIdx, long targetMemberIdx, OnChangeClanMaster onChangeClanMaster) => Ask(ZRServiceAddress.url_delegateClanMaster, Of(clanIdx, targetMemberIdx),
        (result, answer) => onChangeClanMaster(result, answer.ToObject<ClanInfo>("CLAN_INFO"), Members(answer)));

    /// <summary>
    /// Reads CLAN_MEMBER_LIST directly through the typed Ask, since the list is the only thing
    /// wanted from this answer.
    /// </summary>
    public static void GetClanMemberList(long clanIndex, OnGetClanMemberList onGetClanMemberList) =>
        Ask<List<ClanMemberInfo>>(ZRServiceAddress.url_getClanMemberList, Of(clanIndex), "CLAN_MEMBER_LIST", onGetClanMemberList.Invoke);

    /// <summary>Clans that the player has asked.</summary>
    public static void GetClanJoinReqList(OnGetClanJoinReqList onGetClanJoinReqList) =>
        Ask<List<ClanJoinHistoryInfo>>(ZRServiceAddress.url_getClanJoinReqList, null, "JOIN_LIST", onGetClanJoinReqList.Invoke, quiet: true);

    /// <summary>Players who ask the player's clan.</summary>
    public static void GetClanJoinRecvList(long myClanIndex, OnGetClanJoinRecvList onGetClanJoinRecvList) =>
        Ask<List<ClanJoinHistoryInfo>>(ZRServiceAddress.url_getClanJoinRecvList, Of(myClanIndex), "JOIN_LIST", onGetClanJoinRecvList.Invoke, quiet: true);

    /// <summary>Forgets several of them at once.</summary>
    public static void DeleteClanJoinRecvHistory(List<long> memberIdxList, OnDeleteClanJoinRecvHistory onDeleteClanJoinRecvHistory) =>
        Do(ZRServiceAddress.url_deleteClanJoinRecvHistory, Body(("MEMBER_IDX_LIST", ToNode(memberIdxList))), onDeleteClanJoinRecvHistory.Invoke, quiet: true);
}
