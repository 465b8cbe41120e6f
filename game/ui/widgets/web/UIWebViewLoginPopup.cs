namespace Velmora.UI;

/// <summary>The player signs in on a web page, which hands over who he is. Whoever opened it hears only of a success.</summary>
public sealed class UIWebViewLoginPopup : UIPopupActivity
{
    const string NAME = "WebViewLoginPopup";

    static readonly IntentKey<string> INTENT_KEY_URL = new();
    static readonly IntentKey<Action<string, string>> INTENT_KEY_RECEIVE_ACTION = new();

    /// <summary>A page that leads to "korvane://action?error=0&amp;id=...&amp;token=..." has signed the player in.</summary>
    const string MessageScheme = "korvane", ActionPath = "action", NoError = "0";

    Action<string, string>? _onEventReceive;

    public UIWebviewWidget webview = null!;

    /// <summary>Shown while the page is on its way.</summary>
    public SceneObject waiting = null!;

    public static void Show(string url, Action<string, string> onRecvMsg) =>
        UIPopupUtil.ShowPopup(NAME, new() { { INTENT_KEY_URL, url }, { INTENT_KEY_RECEIVE_ACTION, onRecvMsg } });

    /// <summary>Answers what went wrong: nothing after a success, an empty text without a reason.</summary>
    public static string? CheckError(WebviewMessage message) =>
        message is not { Scheme: MessageScheme, Path: ActionPath } || !message.Args.TryGetValue("error", out var error) || !message.Args.ContainsKey("id") || !message.Args.ContainsKey("token") ? ""
        : error == NoError ? null : error;

    public override void OnCreate(Intent it)
    {
        _onEventReceive = it.Get(INTENT_KEY_RECEIVE_ACTION);
        webview.backButtonEnable = false;
        webview.OnReceivedMessage += OnEventMessageReceived;
        webview.OnReceivedError += OnEventErrorReceived;
        webview.LoadPage(it.Get(INTENT_KEY_URL) ?? "", NetworkSettings.Instance.TimeoutSeconds, NetworkSettings.Instance.RetryCountMax, (_, success, _) =>
        {
            waiting.active = false;
            if (!success)
                OnClick_Cancel();
        });
    }

    /// <summary>The next sign-in begins without what this one left in the page.</summary>
    public override void OnClose() => webview.ClearCookie();

    public void OnClick_Cancel() => End("");

    void OnEventErrorReceived(UIWebviewWidget page, int errorCode, string errorMessage) => End("");

    void OnEventMessageReceived(UIWebviewWidget page, WebviewMessage message)
    {
        var told = _onEventReceive;
        if (CheckError(message) is { } error)
        {
            End(error);
            return;
        }
        _onEventReceive = null;
        OnCancel();
        told?.Invoke(message.Args["id"], message.Args["token"]);
    }

    /// <summary>Closes and says that nobody is signed in. Before the lobby the game begins anew.</summary>
    void End(string error)
    {
        if (isGone)
            return;
        _onEventReceive = null;
        OnCancel();
        var title = StringTable.Instance.GetItem("Popup_Error_Title");
        UIPopupUtil.ShowCommonPopup(error.Length > 0 ? $"{title} ({error})" : title, StringTable.Instance.GetItem("Client_ErrorCode_20003"), eCommonPopupType.OK, () =>
        {
            if (string.IsNullOrEmpty(GameManager.curSceneName))
                QuorinsKitController.Instance.Restart();
        });
    }
}
