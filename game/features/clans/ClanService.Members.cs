namespace Game.Features.Clans;

public sealed partial class ClanService
{
    /// <summary>With the code 1 the player is in, and the answer brings the clan; with 0 he waits for an answer.</summary>
    public static void JoinClanMember(long clanIdx, Action<QuorinsResult, int, JsonData?> result) =>
        Ask(ZRServiceAddress.url_joinClanMember, Of(clanIdx), (end, answer) => result(end, answer.ToObject<int>("RESULT_CODE"), answer), quiet: true);

    public static void JoinCancelClanMember(long clanIdx, long master_member_idx, Action<QuorinsResult, int> result) => Ask(ZRServiceAddress.url_joinCancelClanMember,
        Body(("CLAN_IDX", clanIdx), ("MASTER_MEMBER_IDX", master_member_idx)), (end, answer) => result(end, answer.ToObject<int>("RESULT_CODE")), quiet: true);

    public static void AcceptClanMember(long clanIdx, long targetMemberIdx, Action<QuorinsResult, JsonData?> result) =>
        Ask(ZRServiceAddress.url_acceptClanMember, Of(clanIdx, targetMemberIdx), result, quiet: true);

    public static void RejectClanMember(long clanIdx, long targetMemberIdx, Action<QuorinsResult> result) =>
        Do(ZRServiceAddress.url_rejectClanMember, Of(clanIdx, targetMemberIdx), result);

    public static void ExpelClanMember(long clanIdx, long targetMemberIdx, Action<QuorinsResult, JsonData?> result) =>
        Ask(ZRServiceAddress.url_expelClanMember, Of(clanIdx, targetMemberIdx), result);

    public static void LeaveClanMember(long clanIdx, Action<QuorinsResult> result) => Do(ZRServiceAddress.url_leaveClanMember, Of(clanIdx), result, quiet: true);

    public static void ChangeClanMemberPosition(long clanIdx, long targetMemberIdx, eClanMemberPosition position, Action<QuorinsResult, ClanMemberInfo?> result) =>
        Ask(ZRServiceAddress.url_changeClanMemberPosition, Body(("CLAN_IDX", clanIdx), ("TARGET_MEMBER_IDX", targetMemberIdx), ("POSITION", (int)position)), "CLAN_MEMBER_INFO", result, quiet: true);

    public static void ChangeClanMaster(long clanIdx, long targetMemberIdx, Action<QuorinsResult, JsonData?> result) =>
        Ask(ZRServiceAddress.url_delegateClanMaster, Of(clanIdx, targetMemberIdx), result);

    public static void GetClanMemberList(long clanIndex, Action<QuorinsResult, List<ClanMemberInfo>?> result) =>
        Ask(ZRServiceAddress.url_getClanMemberList, Of(clanIndex), "CLAN_MEMBER_LIST", result);

    /// <summary>Clans that the player has asked.</summary>
    public static void GetClanJoinReqList(Action<QuorinsResult, List<ClanJoinHistoryInfo>?> result) => Ask(ZRServiceAddress.url_getClanJoinReqList, null, "JOIN_LIST", result);

    /// <summary>Players who ask the player's clan.</summary>
    public static void GetClanJoinRecvList(long myClanIndex, Action<QuorinsResult, List<ClanJoinHistoryInfo>?> result) =>
        Ask(ZRServiceAddress.url_getClanJoinRecvList, Of(myClanIndex), "JOIN_LIST", result, quiet: true);

    /// <summary>Forgets several of them at once.</summary>
    public static void DeleteClanJoinRecvHistory(List<long> memberIdxList, Action<QuorinsResult> result) =>
        Do(ZRServiceAddress.url_deleteClanJoinRecvHistory, Body(("MEMBER_IDX_LIST", ToNode(memberIdxList))), result);
}
