namespace QuorinsKit.Channel;

/// <summary>The channel of this build, for guests and others alike.</summary>
public sealed class QuorinsGlobal : QuorinsChannelComponent
{
    readonly FacebookData data = new();

    public override ChannelData channelData => data;

    public override JsonData LoginParcel => new() { ["FACEBOOK_USER_NAME"] = FBManager.GetUserName() };

    public override void RequestMyData(OnActionResult result)
    {
        data.SetMe(new Dictionary<string, object> { ["id"] = "Guest" });
        result(QuorinsResult.CreateSuccess());
    }

    public override void RefreshGuestData(JsonData json)
    {
        if (json.ContainsKey("NEW_GUEST_ID"))
            CommonUtil.SetGuestUserId((string)json["NEW_GUEST_ID"]);

        if (json.ContainsKey("GUEST_TOKEN"))
            CommonUtil.SetGuestToken((string)json["GUEST_TOKEN"]);
    }
}

/// <summary>A player without any account outside the game.</summary>
public sealed class QuorinsGuest : QuorinsChannelComponent
{
    readonly GuestData data = new();

    public override ChannelData channelData => data;

    public override JsonData LoginParcel => new() { ["PROFILE_IMAGE_URL"] = "", ["FACEBOOK_USER_NAME"] = "" };

    public override bool guest => true;

    public override void RequestMyData(OnActionResult result)
    {
        data.SetMe();
        result(QuorinsResult.CreateSuccess());
    }

    public override void RequestFriendData(OnActionResult result)
    {
        data.SetFriends();
        result(QuorinsResult.CreateSuccess());
    }

    public override void InviteChannelFriend(string toUid, OnInviteResult result) => result(QuorinsResult.CreateError(
        QuorinsResult.ErrorLevel.ERROR, QuorinsResult.ErrorTag.CLIENT, -1, "guest mode is can't invite friend"));

    public override int GetTodayInviteCount() => 0;

    public override bool CanTodayInvite() => false;

    public override void RefreshGuestData(JsonData json)
    {
        data.SetMyUid(json);
        CommonUtil.SetGuestUserId(data.meUid ?? "");
        CommonUtil.SetLocalPrefs(QuorinsChannelManager.CHANNEL_AUTHORIZE_KEY, data.meUid ?? "");
    }
}

/// <summary>Makes the channel of this build.</summary>
public static class QuorinsChannelFactory
{
    public static QuorinsChannelComponent GetCurChannel(bool isGuest) => new QuorinsGlobal();
}
