namespace Velmora.SocialPlatforms;

/// <summary>
/// The account that a phone has for games. A computer has none, so it is made on the first sign-in and kept for this user;
/// nobody else can read its token.
/// </summary>
static class DeviceAccount
{
    const string IdKey = "Device/Account";
    const string TokenKey = "Device/AccountToken";

    public static bool isSignedIn { get; private set; }

    public static string id => CommonUtil.GetLocalPrefs(IdKey);

    public static string token => SecretStore.Get(TokenKey) ?? "";

    public static void SignIn()
    {
        if (id.Length == 0 || token.Length == 0)
        {
            CommonUtil.SetLocalPrefs(IdKey, $"{Guid.NewGuid():N}");
            SecretStore.Set(TokenKey, RandomNumberGenerator.GetHexString(64));
        }

        isSignedIn = true;
    }

    public static void SignOut() => isSignedIn = false;
}
