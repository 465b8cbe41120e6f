namespace Velmora.UI;

/// <summary>One web page, maybe with the way back through those that were read before.</summary>
public class UIWebviewPopup : UIPopupActivity
{
    /// <summary>The page has a button that leads back within it.</summary>
    public static readonly IntentKey<bool> USE_BACK_BUTTON = new();
    public static readonly IntentKey<string> URL = new();

    public UIWebviewWidget webview = null!;
    public SceneObject? backButton;
    public UILabelHelper? title;

    /// <summary>Shown while the page is on its way, and when it does not come.</summary>
    public SceneObject? waiting, failed;

    [Runtime] public bool UseBackButton { get; private set; }

    public override void OnCreate(Intent it)
    {
        if (it.Get(TITLE) is { } heading)
            title?.Text = heading;
        UseBackButton = it.Get(USE_BACK_BUTTON);
        backButton?.active = false;
        failed?.active = false;
        webview.backButtonEnable = UseBackButton;
        webview.LoadPage(it.Get(URL) ?? "", NetworkSettings.Instance.TimeoutSeconds, NetworkSettings.Instance.RetryCountMax, OnLoadComplete);
    }

    public void OnGoBackClick() => webview.GoBack();

    /// <summary>Through the pages that were read, and then out.</summary>
    public override void OnBackButton()
    {
        if (webview.CanGoBack())
            webview.GoBack();
        else
            base.OnBackButton();
    }

    void OnLoadComplete(UIWebviewWidget page, bool success, string? errorMessage)
    {
        waiting?.active = false;
        failed?.active = !success;
        backButton?.active = UseBackButton && page.CanGoBack();
    }
}
