using Url = Rules.Wire.ZRServiceAddress.Social;

namespace Game.Features.Social;

/// <summary>Requests about friends. What an answer lacks is null, and after a failure everything.</summary>
public sealed class SocialService : ServiceBase
{
    public delegate void OnSendGift(QuorinsResult result, SocialTimeList? timeInfo, SocialStatus? socialStatus, PlayerWealth? wealth);

    public delegate void OnEnterFriend(QuorinsResult result, SocialStatus? socialStatus, List<GameFriendInfo>? friends, List<SocialTimeList>? timeList);

    public delegate void OnDeleteFriend(QuorinsResult result, SocialStatus? socialStatus);

    public delegate void OnInviteFriend(QuorinsResult result);

    public delegate void OnGetRecommendFriendList(QuorinsResult result, List<RCGameFriend>? recommendList);

    public delegate void OnSearchByNickname(QuorinsResult result, RCGameFriend? friend);

    public delegate void OnAcceptInvite(QuorinsResult result, GameFriendInfo? friend);

    public delegate void OnRejectInviteFriendList(QuorinsResult result, List<FriendInviteInfo>? inviteList);

    public delegate void OnGetInviteFriendList(QuorinsResult result, List<FriendInviteInfo>? inviteList);

    /// <summary>All that the friends' screen begins with.</summary>
    public static void EnterFriend(OnEnterFriend? result) => Ask(Url.url_requestEnterFriend, null, (end, answer) =>
    {
        var (friends, times) = (answer.ToObject<List<GameFriendInfo>>("GAME_FRIEND_LIST"), answer.ToObject<List<SocialTimeList>>("TIME_LIST"));
        if (friends != null)
            QuorinsFriend.Instance.Renew(friends);
        times?.ForEach(QuorinsFriend.Take);
        result?.Invoke(end, answer.ToObject<SocialStatus>("SOCIAL_STATUS"), friends, times);
    });

    /// <summary>Gives a friend something. The player gets as much. Whoever asks says why not.</summary>
    public static void SendGift(bool isSocialFriend, long memberIdx, OnSendGift? result)
    {
        // The answer has changed it before anybody looks.
        var before = AccountDataManager.WealthData?.friendPoint ?? 0;
        Ask(Url.url_requestSendPoint, Body(("IS_SOCIAL_FRIEND", isSocialFriend), ("FRIEND_MEMBERIDX", memberIdx)), (end, answer) =>
        {
            AccountDataManager.WealthData?.friendPoint = answer.ToObject<int?>("FRIEND_POINT") ?? before;
            var time = answer.ToObject<SocialTimeList>("COOLTIME");
            if (time != null)
                QuorinsFriend.Take(time);
            result?.Invoke(end, time, answer.ToObject<SocialStatus>("SOCIAL_STATUS"), answer.ToObject<PlayerWealth>("WEALTH"));
            if (AccountDataManager.WealthData?.friendPoint > before)
                QuorinsFriend.CheckUseInductionFriendPoint(before);
        }, quiet: true);
    }

    /// <param name="manidx">Of the friendship.</param>
    public static void DeleteFriend(long manidx, OnDeleteFriend? result) =>
        Ask<SocialStatus>(Url.url_requestReleaseFriend, Body(("FRIEND_MANIDX", manidx)), "SOCIAL_STATUS", (end, found) => result?.Invoke(end, found));

    /// <summary>Asks somebody to become a friend. Whoever asks says why not.</summary>
    public static void InviteFriend(long memberIdx, OnInviteFriend? result) =>
        Do(Url.url_requestInviteFriend, Body(("INVITE_MEMBERIDX", memberIdx)), end => result?.Invoke(end), quiet: true);

    /// <summary>Players whom the server proposes.</summary>
    public static void GetRecommendFriendList(OnGetRecommendFriendList? result) =>
        Ask<List<RCGameFriend>>(Url.url_requestRecommandList, null, "RECOMM_LIST", (end, found) => result?.Invoke(end, found));

    /// <summary>Whoever asks says why nobody was found.</summary>
    public static void SearchByNickname(string name, OnSearchByNickname? result) =>
        Ask<RCGameFriend>(Url.url_requestSearchByNickname, Body(("SEARCH_MEMBER_NAME", name)), "SEARCH_RESULT", (end, found) => result?.Invoke(end, found), quiet: true);

    /// <summary>Players who want to become friends.</summary>
    public static void GetInviteFriendList(OnGetInviteFriendList? result, bool quiet = false) =>
        Ask<List<FriendInviteInfo>>(Url.url_requestGetInviteFriendList, null, "INVITE_LIST", (end, found) => result?.Invoke(end, found), quiet);

    /// <summary>Whoever asks says why not: one of the two may have too many friends.</summary>
    public static void AcceptInvite(FriendInviteInfo invite, OnAcceptInvite? result) =>
        Ask<GameFriendInfo>(Url.url_requestAcceptInvite, Body(("INVITE_MANIDX", invite.manidx), ("INVITE_MEMBERIDX", invite.memberidx)), "ACCPET_FRIEND",
            (end, found) => result?.Invoke(end, found), quiet: true);

    /// <summary>The answer brings those who still wait for one.</summary>
    public static void RejectInvite(FriendInviteInfo invite, OnRejectInviteFriendList? result) =>
        Ask<List<FriendInviteInfo>>(Url.url_requestRejectInviteFriend, Body(("REJECT_MANIDX", invite.manidx)), "INVITE_LIST", (end, found) => result?.Invoke(end, found));

    /// <summary>Takes what waits for whoever was brought along by a friend.</summary>
    public static void RequestWelcomeAchievReward(Action<QuorinsResult, WelcomeInviteInfo?>? result) =>
        Ask(Url.url_requestWelcomeAchievReward, null, "WELCOME_INVITE_INFO", result);

    /// <summary>Whom the player has brought along, and how many of them have got how far.</summary>
    public static void RequestFriendInviteInfo(Action<QuorinsResult, FriendWebInviteInfo?, List<FriendWebInviteAchievInfo>?> result) =>
        Ask(Url.url_requestFriendInviteInfod, null, (end, answer) =>
            result(end, answer.ToObject<FriendWebInviteInfo>("FRIEND_WEB_INVITE_INFO"), answer.ToObject<List<FriendWebInviteAchievInfo>>("FRIEND_WEB_INVITE_ACHIEV_INFO")));

    /// <summary>Tells the game server who the player is on the social network, and who invited them there.</summary>
    public static void LoginFacebook(string platformId, string giftPlatformId, string profileImgUrl, Action<QuorinsResult>? result) => Do(
        Url.url_requestRequestLoginFacebook, Body(("PLATFORM_ID", platformId), ("GIFT_PLATFORM_ID", giftPlatformId), ("PROFILE_IMG", profileImgUrl)),
        result, quiet: true);

    /// <summary>Keeps the address of the player's picture.</summary>
    public static void UpdateProfileUrl(string url, Action<QuorinsResult> result) =>
        Do(ZRServiceAddress.url_requestUpdateProfileUrl, Body(("PROFILE_IMG_URL", url)), result);

    /// <param name="id">Of the frame around the picture; 0 for none.</param>
    public static void UpdateProfileFrame(int id, Action<QuorinsResult> result) => Do(ZRServiceAddress.url_requestUpdateProfileFrame, Body(("ID", id)), result);

    /// <param name="id">Of the colours of the name; 0 for none.</param>
    public static void UpdateProfileNick(int id, Action<QuorinsResult> result) => Do(ZRServiceAddress.url_requestUpdateProfileNick, Body(("ID", id)), result);
}
