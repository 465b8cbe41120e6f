namespace Game.Features.Lobby;

/// <summary>Shows one page: notices, terms, chances. With a way back it can be browsed.</summary>
public sealed class UIWebviewPopup : UIPopupActivity
{
    /// <summary>The back key of a phone, and the one that closes things on a keyboard.</summary>
    const int BackKey = 4, EscapeKey = 111;

    public PageView webview = null!;
    public SceneObject backButton = null!;

    [Runtime] public bool UseBackButton { get; private set; }

    public override void OnCreate(Intent it)
    {
        backButton.active = false;
        UseBackButton = it.Contains("USE_BACK_BUTTON");
        webview.backKeyNavigates = UseBackButton;
        webview.onKey += OnWebviewReceivedKeyCode;
        webview.onFinished += OnLoadComplete;
        webview.Show();

        // The game server has pages of its own.
        var address = it.GetValue<string>("URL") ?? "";
        webview.Load(address.StartsWith('/') ? Configuration.Instance.GameServerUrl + address : address);
    }

    public override void OnClose()
    {
        webview.onKey -= OnWebviewReceivedKeyCode;
        webview.onFinished -= OnLoadComplete;
    }

    public void OnGoBackClick() => webview.GoBack();

    void OnLoadComplete(int status, string url) => backButton.active = UseBackButton && webview.canGoBack;

    void OnWebviewReceivedKeyCode(int keyCode)
    {
        if (keyCode is BackKey or EscapeKey && !(UseBackButton && webview.canGoBack))
            OnCancel();
    }
}
