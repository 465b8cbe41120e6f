namespace Velmora.SocialPlatforms;

/// <summary>Signs in with the account that the device has for games.</summary>
public sealed class GooglePlay : ISocialPlatform
{
    const string NotHere = "use facebook instead";

    public PlatformType platformType => PlatformType.GooglePlay;

    public bool authenticated => DeviceAccount.isSignedIn;

    public bool available => true;

    public IUserProfile[]? friends => null;

    public void Authenticate(Action<bool, string?>? callback)
    {
        if (!QuorinsNative.Android.CheckGooglePlayService(true))
        {
            callback?.Invoke(false, "Google Play Service Not Available.");
            return;
        }

        LogManager.UserAction(LogBase.ActionName.GOOGLE_PLAY_CHECK);
        LogManager.UserAction(LogBase.ActionName.GOOGLE_PLAY_INIT);
        DeviceAccount.SignIn();
        callback?.Invoke(true, null);
    }

    public void SignOut() => DeviceAccount.SignOut();

    public PlatformInfo GetPlatformInfo()
    {
        var info = new PlatformInfo { PlatformType = PlatformType.GooglePlay };
        if (authenticated)
            (info.PlatformId, info.PlatformToken) = (DeviceAccount.id, DeviceAccount.token);

        return info;
    }

    public void LoadFriends(Action<bool>? callback) => throw new NotSupportedException(NotHere);

    public void Invite(Action<bool, List<string>?>? callback) => throw new NotSupportedException(NotHere);

    public void Share(string title, string desc, string url, Action<bool, string?>? callback) => throw new NotSupportedException(NotHere);

    public void Share(string title, string desc, string image, string url, string hashtag, string href, Action<bool, string?>? callback) =>
        throw new NotSupportedException(NotHere);

    public void OnApplicationFocus(bool focus)
    {
    }
}
