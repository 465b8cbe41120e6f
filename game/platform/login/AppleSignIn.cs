namespace Velmora.SocialPlatforms;

/// <summary>Addresses of the web sign-in. A build that offers it fills them.</summary>
public sealed class AppleSignIn : Settings<AppleSignIn>
{
    public string APPLE_AUTHURL = "";
    public string APPLE_CLIENT_ID = "";
    public string APPLE_REDIRECT_URI = "";
    public string APPLE_SCOPE = "name%20email";

    /// <summary>Where a sign-in is taken back.</summary>
    public string revokeAddress = "";

    public string NewAddress() =>
        $"{APPLE_AUTHURL}?response_type=code id_token&v=1.1.6&response_mode=form_post&client_id={APPLE_CLIENT_ID}&scope={APPLE_SCOPE}" +
        $"&state={Guid.NewGuid()}&redirect_uri={APPLE_REDIRECT_URI}&timestamp={Guid.NewGuid().GetHashCode()}";
}
