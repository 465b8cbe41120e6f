namespace Game.Features.Social;

/// <summary>Requests about friends.</summary>
public sealed class SocialService : ServiceBase
{
    /// <summary>Players who want to become friends.</summary>
    public static void GetInviteFriendList(Action<QuorinsResult, List<FriendInviteInfo>?>? result) =>
        Send(ZRServiceAddress.Social.url_requestGetInviteFriendList, null, (end, answer) =>
            result?.Invoke(end, answer.ToObject<List<FriendInviteInfo>>("INVITE_LIST")));

    /// <summary>Tells the game server who the player is on the social network, and who invited them there.</summary>
    public static void LoginFacebook(string platformId, string giftPlatformId, string profileImgUrl, Action<QuorinsResult>? result)
    {
        var body = GetInputJsonData();
        body["PLATFORM_ID"] = platformId;
        body["GIFT_PLATFORM_ID"] = giftPlatformId;
        body["PROFILE_IMG"] = profileImgUrl;
        Send(ZRServiceAddress.Social.url_requestRequestLoginFacebook, body, (end, _) => result?.Invoke(end));
    }

    /// <summary>Keeps the address of the player's picture.</summary>
    public static void UpdateProfileUrl(string url, Action<QuorinsResult, JsonData?> result)
    {
        var body = GetInputJsonData();
        body["PROFILE_IMG_URL"] = url;
        Send(ZRServiceAddress.url_requestUpdateProfileUrl, body, result);
    }

    static void Send(string path, JsonData? body, Action<QuorinsResult, JsonData?> onEnd) =>
        QuorinsKitController.Instance.SendPacket(path, body, (end, _, answer) => onEnd(end, answer));
}
