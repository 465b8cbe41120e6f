namespace Velmora.SocialPlatforms;

/// <summary>Signs in on the web page of the other device maker.</summary>
public sealed class Web_Apple : ISocialPlatform
{
    PlatformInfo _info = new() { PlatformType = PlatformType.Apple };
    Action<bool, string?>? _authenticateCallBack;

    public PlatformType platformType => PlatformType.Apple;

    /// <summary>Looks at what the device keeps when nobody signed in since the start.</summary>
    public bool authenticated
    {
        get
        {
            if (string.IsNullOrEmpty(_info.PlatformToken))
                _info = GameService.GetPlatformInfo(PlatformType.Apple);

            return !string.IsNullOrEmpty(_info.PlatformToken);
        }
    }

    public bool available => true;

    public IUserProfile[]? friends => null;

    public void Authenticate(Action<bool, string?>? callback)
    {
        _authenticateCallBack = callback;
        if (authenticated || (GameService.loginPlatform == PlatformType.Apple && GameService.hasGameToken))
            callback?.Invoke(authenticated, null);
        else
            Prompts.current.OpenWebLogin(AppleSignIn.Instance.NewAddress(), OnEventMessageReceived);
    }

    public void SignOut() => _info.PlatformToken = "";

    public PlatformInfo GetPlatformInfo() => _info;

    public void LoadFriends(Action<bool>? callback) => callback?.Invoke(true);

    public void Invite(Action<bool, List<string>?>? callback) => throw new NotSupportedException();

    public void Share(string title, string desc, string url, Action<bool, string?>? callback) => throw new NotSupportedException();

    public void Share(string title, string desc, string image, string url, string hashtag, string href, Action<bool, string?>? callback) =>
        throw new NotSupportedException();

    public void OnApplicationFocus(bool focus)
    {
    }

    /// <summary>What the page handed over; nothing when the player gave up.</summary>
    public void OnEventMessageReceived(string id, string token)
    {
        var success = !string.IsNullOrEmpty(id) && !string.IsNullOrEmpty(token);
        if (success)
            _info = new PlatformInfo { PlatformType = PlatformType.Apple, PlatformId = id, PlatformToken = token };

        _authenticateCallBack?.Invoke(success, "");
    }
}
