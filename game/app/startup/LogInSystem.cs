namespace Game.App.Startup;

/// <summary>Decides how the player logs in, and has a message with a way on for each login that fails.</summary>
public sealed class LogInSystem : SceneComponent
{
    const string EXCEPT_MSG = "EXCEPT_MSG";

    Action<bool>? _onShowLogInPanelEvent, _onSetWaitEvent;
    Action? _onLoadGameSceneEvent;
    Routine? _telling;

    public void SetEvent(Action<bool>? onShowLogInPanel, Action<bool>? onSetWait, Action? onLoadGameScene) =>
        (_onShowLogInPanelEvent, _onSetWaitEvent, _onLoadGameSceneEvent) = (onShowLogInPanel, onSetWait, onLoadGameScene);

    /// <summary>With what the last login left, else with its platform, else as the player chooses.</summary>
    public void Login()
    {
        if (GameService.hasGameToken)
            GameService.Login(OnLoginWithToken);
        else if (GameService.loginPlatform != PlatformType.Invalid)
            GameService.Login(GameService.loginPlatform, result => OnLogin(result, retry: true));
        else
            _onShowLogInPanelEvent?.Invoke(true);
    }

    /// <summary>The login that the player started ended.</summary>
    public void OnLoginManually(QuorinsResult result)
    {
        OnLogin(result, retry: false);
        if (!result.isSuccess)
            _onShowLogInPanelEvent?.Invoke(true);
    }

    protected override void Disabled() => _telling = null;

    /// <summary>The token may have been given up meanwhile; it is forgotten by now, and the platform still knows the player.</summary>
    void OnLoginWithToken(QuorinsResult result)
    {
        if (result.Equals(ExceptionCodes.MEMBER_LOGIN_FAIL_INVALID_GAME_TOKEN))
            Login();
        else
            OnLogin(result, retry: true);
    }

    void OnLogin(QuorinsResult result, bool retry)
    {
        if (!result.isSuccess)
            RestartRoutine(ref _telling, Tell(result, retry));
        else if (ContainerLoader.instance.isLoaded)
            _onLoadGameSceneEvent?.Invoke();
    }

    /// <summary>The texts are there once the tables are.</summary>
    IEnumerator Tell(QuorinsResult result, bool retry)
    {
        if (!ContainerLoader.instance.isLoaded)
        {
            _onSetWaitEvent?.Invoke(true);
            while (!ContainerLoader.instance.isLoaded)
                yield return null;
            _onSetWaitEvent?.Invoke(false);
        }

        if (result.Equals(ExceptionCodes.LOGIN_WITHDRAWAL_USER))
            OnLoginErrorWithdraw(result);
        else if (result.Equals(ExceptionCodes.LOGIN_BLOCK_USER))
            OnLoginErrorBlock(result);
        else if (result.Equals(ExceptionCodes.LOGIN_HIBERNATION_USER))
            OnLoginErrorHibernation();
        else if (result.Equals(ExceptionCodes.LOGIN_FAIL) && GameService.IsLinked(PlatformType.GUEST) && Configuration.Instance.OwnerKey.Length == 0)
            OfferNewBeginning();
        else
            ShowLoginErrorPopup(result, retry);
    }

    /// <summary>The device has lost the key by which the server knows this guest.</summary>
    void OfferNewBeginning() => UIPopupUtil.ShowCommonPopup(
        Text("Popup_LostKey_Title"), Text("Popup_LostKey_Desc"), eCommonPopupType.OK_CANCEL,
        BeginAnew, () => _onShowLogInPanelEvent?.Invoke(true), Text("Popup_LostKey_Button_Anew"));

    /// <summary>The next guest is another one.</summary>
    void BeginAnew()
    {
        GameService.ResetPlatformInfo(PlatformType.GUEST);
        _onShowLogInPanelEvent?.Invoke(true);
    }

    void ShowLoginErrorPopup(QuorinsResult result, bool retry)
    {
        CrashReporter.Report($"Login Error - {result.errorTag}_{result.errorCode}");
        Prompts.current.ShowRequestFailed(result, retry ? Login : () => _onShowLogInPanelEvent?.Invoke(true));
    }

    void OnLoginErrorWithdraw(QuorinsResult result)
    {
        var end = Reason(result) is { } packed
            ? CommonUtil.GetLocalTimeFromUtc(DateTime.FromBinary(long.TryParse(packed, CultureInfo.InvariantCulture, out var ticks) ? ticks : 0))
            : CommonUtil.UTCNow;
        var (title, text, open) = (Text("Popup_UnsubscribeGuide_Title"), StringTable.Instance.Format("Popup_UnsubscribeGuide_Desc", end) ?? "", Text("Popup_UnsubscribeGuide_Button_Unsubscribe"));
        if (!GameService.isGuest)
        {
            UIPopupUtil.ShowCommonPopup(title, text, eCommonPopupType.OK_CANCEL, OnClickCancelWithdraw, ResetLogin, open);
            return;
        }

        // This computer has one guest, so he need not wait until the old account is gone.
        _onShowLogInPanelEvent?.Invoke(true);
        UIPopupUtil.ShowOneTwoPopup(title, text, OnClickCancelWithdraw, BeginAnew, open, Text("Popup_LostKey_Button_Anew"));
    }

    void OnClickCancelWithdraw() => GameService.CancelWithdraw(result =>
    {
        if (!result.isSuccess)
        {
            ShowLoginErrorPopup(result, retry: false);
            return;
        }
        ShowMessage("Popup_AccountRestoredGuide_Title", Text("Popup_AccountRestoredGuide_Desc"), () =>
        {
            _onShowLogInPanelEvent?.Invoke(false);
            Login();
        }, Text("Popup_AccountRestoredGuide_Button_Restart"));
    });

    void OnLoginErrorBlock(QuorinsResult result)
    {
        var reason = $"UserStateReason_{Reason(result)}";
        ShowMessage(
            "Popup_LoginBlock_Title", StringTable.Instance.Format("Popup_LoginBlock_Desc", StringTable.Instance.TryGetItem(reason, out var text) ? text : "") ?? "",
            () => _onShowLogInPanelEvent?.Invoke(true));
    }

    void OnLoginErrorHibernation() => ShowMessage("Popup_LongtermUnconnect_Title", Text("Popup_LongtermUnconnect_Desc"), ResetLogin);

    void ResetLogin()
    {
        GameService.Logout(restart: false, keepGuest: true);
        _onShowLogInPanelEvent?.Invoke(true);
    }

    static void ShowMessage(string titleId, string message, OnClickAction done, string? button = null) =>
        UIPopupUtil.ShowCommonPopup(Text(titleId), message, eCommonPopupType.OK, done, done, button);

    /// <summary>What the server adds to its refusal; none when it says nothing.</summary>
    static string? Reason(QuorinsResult result)
    {
        try
        {
            return JsonMapper.ToObject(result.detailMessage ?? "") is { } answer && answer.ContainsKey(EXCEPT_MSG) ? (string)answer[EXCEPT_MSG] : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    static string Text(string id) => StringTable.Instance.GetItem(id);
}
