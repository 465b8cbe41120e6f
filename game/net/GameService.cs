namespace Game.Net;

/// <summary>
/// The player's account: who is logged in, and what a later start needs for it.
/// <c>Login</c> brings a session, <c>Account</c> changes the account, <c>GameData</c> fetches all that the player owns.
/// </summary>
public sealed partial class GameService : ServiceBase
{
    const string GameTokenKey = "Auth/GameToken";
    const string LoginPlatformKey = "Auth/LoginPlatform";
    const string AutoSignInKey = "Auth/AutoSignIn";
    const string LastUserIdKey = "Auth/Login/LastUserId";
    const string LastUserNameKey = "Auth/Login/LastUserName";
    const string LastMemberIdxKey = "Auth/Login/LastMemberIdx";
    const string LastPlatformKey = "Auth/Login/LastPlatform";
    const string GuestWaitsKey = "Auth/GuestWaits";

    static long _MemberIdx;

    /// <summary>While it exists, the player sees that the account is being worked on.</summary>
    static WaitResponseItem? response;

    static GameService() => GameLoop.onBegin += OnReset;

    /// <summary>Whether the player accepted the terms of the new service provider.</summary>
    public static bool ServiceProviderChange { get; private set; }

    /// <summary>The account; 0 while nobody is logged in.</summary>
    public static long memberIdx
    {
        get => _MemberIdx;
        private set
        {
            _MemberIdx = value;
            if (value == 0)
                return;

            CrashReporter.userId = value.ToString(CultureInfo.InvariantCulture);
            OfPlayer.Enter(value);
        }
    }

    public static long sessionKey { get; private set; }

    /// <summary>Last purchase order of the login answer. The purchase manager takes it once.</summary>
    public static long RESTORE_ORDER_SEQUENCE_INDEX { get; set; }

    public static bool isLogin => memberIdx != 0;

    public static bool canWithdraw => isLogin;

    public static bool canLogout => isLogin && !isGuest;

    public static bool isGuest => loginPlatform == PlatformType.GUEST;

    /// <summary>What the server gave for the next start, which then needs no platform.</summary>
    public static string gameToken
    {
        get => Credential(GameTokenKey);
        private set => KeepCredential(GameTokenKey, value);
    }

    public static bool hasGameToken => gameToken.Length > 0;

    public static PlatformType loginPlatform
    {
        get => (PlatformType)CommonUtil.GetIntLocalPrefs(LoginPlatformKey);
        private set => CommonUtil.SetIntLocalPrefs(LoginPlatformKey, (int)value);
    }

    public static PlatformType LastLoginPlatform => (PlatformType)CommonUtil.GetIntLocalPrefs(LastPlatformKey);

    /// <summary>Who played here last. The help desk asks for it when he can't log in any more.</summary>
    public static string LastLoginUserId => CommonUtil.GetLocalPrefs(LastUserIdKey) ?? "";
    public static string LastLoginUserName => CommonUtil.GetLocalPrefs(LastUserNameKey) ?? "";

    public static bool IsLinked(PlatformType platform) => GetPlatformInfo(platform).isValid;

    /// <summary>What the device keeps of the player's account on a platform.</summary>
    public static PlatformInfo GetPlatformInfo(PlatformType type)
    {
        var info = new PlatformInfo { PlatformType = type };
        if (type != PlatformType.Invalid)
        {
            // It lies in both files, so that one of them may get lost.
            info.PlatformId = CommonUtil.GetLocalPrefs(GetKeyName(type, "ID")) is { Length: > 0 } id ? id : SecretStore.Get(GetKeyName(type, "ID")) ?? "";
            info.PlatformToken = Credential(GetKeyName(type, "Token"));
        }

        return info;
    }

    public static void SetPlatformInfo(PlatformInfo info)
    {
        CommonUtil.SetLocalPrefs(GetKeyName(info.PlatformType, "ID"), info.PlatformId);
        SecretStore.Set(GetKeyName(info.PlatformType, "ID"), info.PlatformId);
        KeepCredential(GetKeyName(info.PlatformType, "Token"), info.PlatformToken);
    }

    public static void ResetPlatformInfo(PlatformType type)
    {
        LocalStore.Delete(GetKeyName(type, "ID"));
        LocalStore.Save();
        SecretStore.Delete(GetKeyName(type, "ID"));
        KeepCredential(GetKeyName(type, "Token"), "");
    }

    public static string GetKeyName(PlatformType type, string category) => $"Auth/PlatformInfo/{(int)type}/{category}";

    /// <summary>Keeps the player's new name for the login panel.</summary>
    public static void InvalidateLastLoginUserName() => KeepLast(LastUserNameKey, AccountDataManager.UserData?.Name);

    /// <summary>Forgets the session, not the account.</summary>
    public static void OnReset()
    {
        memberIdx = 0;
        sessionKey = 0;
    }

    public static void OnRequestBegin() => response ??= new WaitResponseItem();

    public static void OnRequestEnd()
    {
        response?.Dispose();
        response = null;
    }

    /// <summary>Earlier versions kept tokens beside the options; they move on first use.</summary>
    static string Credential(string key)
    {
        if (CommonUtil.GetLocalPrefs(key) is not { Length: > 0 } plain)
            return SecretStore.Get(key) ?? "";

        KeepCredential(key, plain);
        return plain;
    }

    static void KeepCredential(string key, string? value)
    {
        if (string.IsNullOrEmpty(value))
            SecretStore.Delete(key);
        else
            SecretStore.Set(key, value);

        if (!LocalStore.Has(key))
            return;

        LocalStore.Delete(key);
        LocalStore.Save();
    }

    static void KeepLast(string key, string? value)
    {
        if (!string.IsNullOrEmpty(value))
            CommonUtil.SetLocalPrefs(key, value);
    }
}
