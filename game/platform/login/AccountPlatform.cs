namespace Velmora.SocialPlatforms;

/// <summary>Signs in with an account that the device has. Friends and sharing are for those platforms that know them.</summary>
/// <param name="owner">Whose account it is.</param>
public abstract class AccountPlatform(PlatformType type, string owner) : ISocialPlatform
{
    const string NotHere = "use facebook instead";

    readonly DeviceAccount _account = new(owner);

    public PlatformType platformType => type;

    public bool authenticated => _account.isSignedIn;

    public bool available => true;

    public IUserProfile[]? friends => null;

    public virtual void Authenticate(Action<bool, string?>? callback)
    {
        _account.SignIn();
        callback?.Invoke(true, null);
    }

    public void SignOut() => _account.SignOut();

    public virtual PlatformInfo GetPlatformInfo()
    {
        var info = new PlatformInfo { PlatformType = type };
        if (authenticated)
            (info.PlatformId, info.PlatformToken) = (_account.id, _account.token);

        return info;
    }

    public virtual void LoadFriends(Action<bool>? callback) => throw new NotSupportedException(NotHere);

    public virtual void Invite(Action<bool, List<string>?>? callback) => throw new NotSupportedException(NotHere);

    public virtual void Share(string title, string desc, string url, Action<bool, string?>? callback) => throw new NotSupportedException(NotHere);

    public virtual void Share(string title, string desc, string image, string url, string hashtag, string href, Action<bool, string?>? callback) =>
        throw new NotSupportedException(NotHere);

    public void OnApplicationFocus(bool focus)
    {
    }
}
