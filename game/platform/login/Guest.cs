namespace Velmora.SocialPlatforms;

/// <summary>An identity that this device makes up. The game server gives it a token at the first login.</summary>
public sealed class Guest : ISocialPlatform
{
    const string NotHere = "use facebook instead", NewIdKey = "Auth/NewGuest";

    public PlatformType platformType => PlatformType.GUEST;

    public bool authenticated => true;

    public bool available => true;

    public IUserProfile[]? friends => null;

    public static string GetNewGuid() => Guid.NewGuid().ToString("N");

    public void Authenticate(Action<bool, string?>? callback) => callback?.Invoke(true, "");

    public void SignOut()
    {
    }

    public PlatformInfo GetPlatformInfo()
    {
        var info = GameService.GetPlatformInfo(PlatformType.GUEST);
        if (string.IsNullOrEmpty(info.PlatformId))
            info.PlatformId = NewId();

        return info;
    }

    /// <summary>The server knows the new guest.</summary>
    public static void ForgetNewId() => LocalStore.Delete(NewIdKey);

    /// <summary>Kept until a login succeeds, since the first answer may get lost: the same player must not become another one.</summary>
    static string NewId()
    {
        if (!CommonUtil.LocalHasKey(NewIdKey))
            CommonUtil.SetLocalPrefs(NewIdKey, GetNewGuid());
        return CommonUtil.GetLocalPrefs(NewIdKey);
    }

    public void LoadFriends(Action<bool>? callback) => callback?.Invoke(true);

    public void Invite(Action<bool, List<string>?>? callback) => throw new NotSupportedException(NotHere);

    public void Share(string title, string desc, string url, Action<bool, string?>? callback) => throw new NotSupportedException(NotHere);

    public void Share(string title, string desc, string image, string url, string hashtag, string href, Action<bool, string?>? callback) =>
        throw new NotSupportedException(NotHere);

    public void OnApplicationFocus(bool focus)
    {
    }
}
