namespace Velmora.SocialPlatforms;

/// <summary>
/// The social network. This build does not offer it; one that names it in its settings does, and then players can link their game
/// to it.
/// </summary>
public sealed class Facebook() : AccountPlatform(PlatformType.Facebook, "Facebook")
{
    public string profileImageUrl { get; set; } = "";

    /// <summary>The friend by whom the player came.</summary>
    public string inviter { get; set; } = "";

    /// <summary>Tells the game server who the player is there.</summary>
    public static void SendRequestLoginFacebook(Action? callback = null)
    {
        if (CustomSocial.GetPlatform(PlatformType.Facebook) is Facebook platform)
            SocialService.LoginFacebook(platform.GetPlatformInfo().PlatformId, platform.inviter, platform.profileImageUrl, _ => callback?.Invoke());
    }

    public override void Authenticate(Action<bool, string?>? callback) => base.Authenticate((success, message) =>
    {
        if (success)
            FBManager.OnUserData(base.GetPlatformInfo().PlatformId, AccountDataManager.UserData?.Name ?? "", profileImageUrl);
        callback?.Invoke(success, message);
    });

    public override PlatformInfo GetPlatformInfo()
    {
        var info = base.GetPlatformInfo();
        info.ProfileImgUrl = profileImageUrl;
        return info;
    }

    public override void LoadFriends(Action<bool>? callback)
    {
    }

    /// <summary>The network no longer lets games invite.</summary>
    public override void Invite(Action<bool, List<string>?>? callback) => callback?.Invoke(false, null);

    public override void Share(string title, string desc, string url, Action<bool, string?>? callback)
    {
        Services.sharing.Text(title, url);
        callback?.Invoke(true, null);
    }

    public override void Share(string title, string desc, string image, string url, string hashtag, string href, Action<bool, string?>? callback) =>
        Share(title, desc, url, callback);
}

/// <summary>The games' account of another maker's phones. No other device has it.</summary>
public sealed class GameCenter() : AccountPlatform(PlatformType.GameCenter, "GameCenter")
{
    public override void Authenticate(Action<bool, string?>? callback) => callback?.Invoke(false, "unsupported");
}
