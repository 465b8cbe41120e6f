namespace Velmora.SocialPlatforms;

/// <summary>
/// An account that a phone has with somebody: its maker, a social network. A computer has none, so it is made on the first sign-in
/// and kept for this user; nobody else can read its token.
/// </summary>
/// <param name="owner">Under whose name it is kept.</param>
sealed class DeviceAccount(string owner)
{
    string IdKey => $"{owner}/Account";
    string TokenKey => $"{owner}/AccountToken";

    public bool isSignedIn { get; private set; }

    public string id => CommonUtil.GetLocalPrefs(IdKey);

    public string token => SecretStore.Get(TokenKey) ?? "";

    public void SignIn()
    {
        if (id.Length == 0)
            CommonUtil.SetLocalPrefs(IdKey, $"{Guid.NewGuid():N}");
        if (token.Length == 0)
            SecretStore.Set(TokenKey, RandomNumberGenerator.GetHexString(64));

        isSignedIn = true;
    }

    public void SignOut() => isSignedIn = false;
}
