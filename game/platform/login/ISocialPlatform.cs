namespace Velmora.SocialPlatforms;

/// <summary>An outside service that knows who the player is. It only signs in; what follows is the login service's matter.</summary>
public interface ISocialPlatform
{
    PlatformType platformType { get; }

    bool authenticated { get; }

    bool available { get; }

    IUserProfile[]? friends { get; }

    /// <summary>Answers once, with success and a message for failures.</summary>
    void Authenticate(Action<bool, string?>? callback);

    void SignOut();

    /// <summary>The account of the player who is signed in.</summary>
    PlatformInfo GetPlatformInfo();

    void LoadFriends(Action<bool>? callback);

    void Invite(Action<bool, List<string>?>? callback);

    void Share(string title, string desc, string url, Action<bool, string?>? callback);

    void Share(string title, string desc, string image, string url, string hashtag, string href, Action<bool, string?>? callback);

    void OnApplicationFocus(bool focus);
}

public interface IUserProfile
{
    string? imageURL { get; }
}
