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
}

/// <summary>Makes the channel of this build.</summary>
public static class QuorinsChannelFactory
{
    public static QuorinsChannelComponent GetCurChannel(bool isGuest) => new QuorinsGlobal();
}
