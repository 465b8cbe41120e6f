namespace Game.Features.Clans;

public sealed partial class ClanService
{
    public static void RequestMatchingClanByName(long clanIndex, string targetClanName, Action<QuorinsResult> result) =>
        Do(ZRServiceAddress.url_requestMatchingClanByName, Body(("CLAN_IDX", clanIndex), ("TARGET_CLAN_NAME", targetClanName)), result, quiet: true);

    public static void GetClanWarInfo(long clanIndex, Action<QuorinsResult, JsonData?> result) => Ask(ZRServiceAddress.url_getClanWarInfo, Of(clanIndex), result, quiet: true);

    public static void GetClanWarTargetUserInfo(long clanIndex, long targetMemberIndex, Action<QuorinsResult, MatchUserProfile?> result) =>
        Ask(ZRServiceAddress.url_getClanWarTargetUserInfo, Body(("CLAN_IDX", clanIndex), ("TARGET_MEMBER_IDX", targetMemberIndex)), "TARGET_USER_INFO", result, quiet: true);
}
