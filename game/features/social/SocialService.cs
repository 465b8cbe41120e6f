using Url = Rules.Wire.ZRServiceAddress.Social;

namespace Game.Features.Social;

/// <summary>Requests about friends. What an answer lacks is null, and after a failure everything.</summary>
public sealed class SocialService : ServiceBase
{
    public delegate void OnSendGift(QuorinsResult result, SocialTimeList? timeInfo, SocialStatus? socialStatus, PlayerWealth? wealth);

    public delegate void OnEnterFriend(QuorinsResult result, SocialStatus? socialStatus, List<GameFriendInfo>? friends, List<SocialTimeList>? timeList);

    /// <summary>All that the friends' screen begins with.</summary>
    public static void EnterFriend(OnEnterFriend? result) => Send(Url.url_requestEnterFriend, null, (end, answer) =>
        result?.Invoke(end, answer.ToObject<SocialStatus>("SOCIAL_STATUS"), answer.ToObject<List<GameFriendInfo>>("GAME_FRIEND_LIST"),
            answer.ToObject<List<SocialTimeList>>("TIME_LIST")));

    /// <summary>Gives a friend something. The player gets as much.</summary>
    public static void SendGift(bool isSocialFriend, long memberIdx, OnSendGift? result) =>
        Send(Url.url_requestSendPoint, Body(("IS_SOCIAL_FRIEND", isSocialFriend), ("FRIEND_MEMBERIDX", memberIdx)), (end, answer) =>
            result?.Invoke(end, answer.ToObject<SocialTimeList>("COOLTIME"), answer.ToObject<SocialStatus>("SOCIAL_STATUS"), answer.ToObject<PlayerWealth>("WEALTH")));

    /// <param name="manidx">Of the friendship.</param>
    public static void DeleteFriend(long manidx, Action<QuorinsResult, SocialStatus?>? result) =>
        Send(Url.url_requestReleaseFriend, Body(("FRIEND_MANIDX", manidx)), (end, answer) => result?.Invoke(end, answer.ToObject<SocialStatus>("SOCIAL_STATUS")));

    /// <summary>Asks somebody to become a friend.</summary>
    public static void InviteFriend(long memberIdx, Action<QuorinsResult>? result) =>
        Send(Url.url_requestInviteFriend, Body(("INVITE_MEMBERIDX", memberIdx)), (end, _) => result?.Invoke(end));

    /// <summary>Players whom the server proposes.</summary>
    public static void GetRecommendFriendList(Action<QuorinsResult, List<RCGameFriend>?>? result) =>
        Send(Url.url_requestRecommandList, null, (end, answer) => result?.Invoke(end, answer.ToObject<List<RCGameFriend>>("RECOMM_LIST")));

    public static void SearchByNickname(string name, Action<QuorinsResult, RCGameFriend?>? result) =>
        Send(Url.url_requestSearchByNickname, Body(("SEARCH_MEMBER_NAME", name)), (end, answer) => result?.Invoke(end, answer.ToObject<RCGameFriend>("SEARCH_RESULT")));

    /// <summary>Players who want to become friends.</summary>
    public static void GetInviteFriendList(Action<QuorinsResult, List<FriendInviteInfo>?>? result) =>
        Send(Url.url_requestGetInviteFriendList, null, (end, answer) => result?.Invoke(end, answer.ToObject<List<FriendInviteInfo>>("INVITE_LIST")));

    public static void AcceptInvite(FriendInviteInfo invite, Action<QuorinsResult, GameFriendInfo?>? result) =>
        Send(Url.url_requestAcceptInvite, Body(("INVITE_MANIDX", invite.manidx), ("INVITE_MEMBERIDX", invite.memberidx)), (end, answer) =>
            result?.Invoke(end, answer.ToObject<GameFriendInfo>("ACCPET_FRIEND")));

    /// <summary>The answer brings those who still wait for one.</summary>
    public static void RejectInvite(FriendInviteInfo invite, Action<QuorinsResult, List<FriendInviteInfo>?>? result) =>
        Send(Url.url_requestRejectInviteFriend, Body(("REJECT_MANIDX", invite.manidx)), (end, answer) =>
            result?.Invoke(end, answer.ToObject<List<FriendInviteInfo>>("INVITE_LIST")));

    /// <summary>Tells the game server who the player is on the social network, and who invited them there.</summary>
    public static void LoginFacebook(string platformId, string giftPlatformId, string profileImgUrl, Action<QuorinsResult>? result) =>
        Send(Url.url_requestRequestLoginFacebook, Body(("PLATFORM_ID", platformId), ("GIFT_PLATFORM_ID", giftPlatformId), ("PROFILE_IMG", profileImgUrl)),
            (end, _) => result?.Invoke(end));

    /// <summary>Keeps the address of the player's picture.</summary>
    public static void UpdateProfileUrl(string url, Action<QuorinsResult, JsonData?> result) =>
        Send(ZRServiceAddress.url_requestUpdateProfileUrl, Body(("PROFILE_IMG_URL", url)), result);

    static void Send(string path, JsonData? body, Action<QuorinsResult, JsonData?> onEnd) =>
        QuorinsKitController.Instance.SendPacket(path, body, (end, _, answer) => onEnd(end, answer));
}
