using static QuorinsKit.Consts.ClientErrorResultCode;

namespace Game.Net;

/// <summary>Logging out, leaving, and accounts on further platforms.</summary>
public sealed partial class GameService
{
    public static void Logout() => Logout(restart: true);

    /// <summary>Forgets the session and every platform account that the device keeps.</summary>
    /// <param name="keepGuest">
    /// For those who only go back to the choice of logins: nothing else than what the device keeps leads to the account of a guest.
    /// </param>
    public static void Logout(bool restart, bool keepGuest = false)
    {
        if (isLogin)
            QuorinsKitController.Instance.SendPacket(ZRServiceAddress.Auth.requestLogout, GetInputJsonData());
        QuorinsChannelManager.LogoutChannel();

        keepGuest |= CommonUtil.GetIntLocalPrefs(GuestWaitsKey) != 0;
        foreach (var type in CustomSocial.PlatformTypes.Where(type => IsLinked(type) && !(keepGuest && type == PlatformType.GUEST)))
        {
            CustomSocial.GetPlatform(type)?.SignOut();
            ResetPlatformInfo(type);
        }

        loginPlatform = PlatformType.Invalid;
        gameToken = "";
        CommonUtil.SetIntLocalPrefs(AutoSignInKey, 0);
        OnReset();
        if (restart)
            QuorinsKitController.Instance.Restart();
    }

    /// <summary>Closes the account.</summary>
    public static void Withdraw()
    {
        if (!canWithdraw)
            return;

        var atHome = string.Equals(AccountDataManager.UserData?.Country, QuorinsNative.DomesticCountryCode, StringComparison.OrdinalIgnoreCase);
        var text = atHome && !isGuest ? "OptionPopup_Alert_SignOut_Done_Desc" : "OptionPopup_Alert_SignOut_Done_Desc_NotKR";
        QuorinsKitController.Instance.SendPacket(ZRServiceAddress.Auth.requestWithdraw, GetInputJsonData(), (result, _, _) =>
        {
            if (!result.isSuccess)
            {
                Prompts.current.ShowRequestFailed(result);
                return;
            }
            QuorinsChannelManager.WithdrawChannel();
            Prompts.current.ShowMessage("OptionPopup_Alert_SignOut_Done", text, OnWithDraw);
        });
    }

    /// <summary>A guest keeps his key: for seven days nothing else opens the account again.</summary>
    public static void OnWithDraw()
    {
        if (loginPlatform == PlatformType.Apple)
            WithDraw_Apple();
        else
            Logout(restart: true, keepGuest: true);
    }

    /// <summary>Takes a withdrawal back. The caller logs in again afterwards.</summary>
    public static void CancelWithdraw(Action<QuorinsResult>? callback) =>
        Authenticate(loginPlatform, callback, platform =>
        {
            OnRequestEnd();
            var body = LoginBody(new() { PlatformInfo = platform.GetPlatformInfo() });
            QuorinsKitController.Instance.SendPacket(ZRServiceAddress.Auth.requestCancelWithdraw, body, (result, _, _) => callback?.Invoke(result));
        },
        onFail: () => loginPlatform = PlatformType.Invalid);

    /// <summary>Adds a platform's account to this one, so that the player can also log in with it.</summary>
    public static void Link(PlatformType linkPlatform, Action<QuorinsResult, GetLinkResult?>? callback) =>
        Authenticate(linkPlatform, result => callback?.Invoke(result, null), platform =>
        {
            var account = platform.GetPlatformInfo();
            var body = GetInputJsonData();
            body["PLATFORM_INFO"] = ToNode(account);
            if (linkPlatform == PlatformType.Facebook)
                Facebook.SendRequestLoginFacebook();
            QuorinsKitController.Instance.SendPacket(ZRServiceAddress.Auth.requestLink, body, (result, _, answer) =>
            {
                var link = answer.ToObject<GetLinkResult>("GET_LINK_RESULT");
                result = Judge(result, link, linkPlatform);
                if (!result.isSuccess)
                    platform.SignOut();
                else if (link!.PlatformLinkType == PlatformLinkType.LINK_SUCCESS)
                    KeepLink(account);

                callback?.Invoke(result, link);
                OnRequestEnd();
            });
        });

    /// <summary>Goes over to the account behind another platform. The boxer of a guest waits until somebody plays as a guest again.</summary>
    public static void Change(PlatformType platform)
    {
        if (isGuest)
            CommonUtil.SetIntLocalPrefs(GuestWaitsKey, 1);
        Logout();
        loginPlatform = platform;
    }

    public static void AppleTransferTermsConfirm(Action? callback) =>
        QuorinsKitController.Instance.SendPacket(ZRServiceAddress.Auth.url_requestAppleTransferTermsConfirm, GetInputJsonData(), (result, _, _) =>
        {
            if (!result.isSuccess)
                return;

            ServiceProviderChange = true;
            callback?.Invoke();
        });

    static void Authenticate(
        PlatformType type, Action<QuorinsResult>? callback, Action<ISocialPlatform> onSuccess, Action? onFail = null)
    {
        if (CustomSocial.GetPlatform(type) is not { } platform)
        {
            callback?.Invoke(QuorinsResult.CreateError(InvalidSocialPlatform, "null platform"));
            return;
        }

        OnRequestBegin();
        platform.Authenticate((success, message) =>
        {
            if (success)
            {
                onSuccess(platform);
                return;
            }

            onFail?.Invoke();
            OnAuthFail(platform, message, callback);
        });
    }

    static QuorinsResult Judge(QuorinsResult result, GetLinkResult? link, PlatformType type)
    {
        if (link == null)
            return QuorinsResult.CreateError(InvalidLinkResult, "The answer does not say what became of the link");

        return link.PlatformLinkType == PlatformLinkType.EXIST_PLATFORM_LINK && type == CustomSocial.DefaultPlatform
            ? QuorinsResult.CreateError(ExceptionCodes.PLATFORM_LINK_FAIL_ALREADY_EXIST, "")
            : result;
    }

    /// <summary>A guest who links a platform logs in with it from then on.</summary>
    static void KeepLink(PlatformInfo account)
    {
        SetPlatformInfo(account);
        if (!isGuest)
            return;

        loginPlatform = account.PlatformType;
        CommonUtil.SetIntLocalPrefs(LastPlatformKey, (int)account.PlatformType);
        gameToken = "";
    }

    /// <summary>The device's maker forgets the sign-in as well; whether that works changes nothing here.</summary>
    static void WithDraw_Apple()
    {
        if (CustomSocial.GetPlatform(PlatformType.Apple)?.GetPlatformInfo() is not { } account)
            return;

        QuorinsKitController.Instance.StartRoutine(Revoke());

        IEnumerator Revoke()
        {
            using var waiting = new WaitResponseItem();
            using var call = WebCall.PostForm(AppleSignIn.Instance.revokeAddress, new Dictionary<string, string>
            {
                ["client_id"] = account.PlatformId,
                ["client_secret"] = "",
                ["token"] = account.PlatformToken,
            }, timeoutSeconds: 8);
            while (!call.isDone)
                yield return null;

            Logout();
        }
    }
}
