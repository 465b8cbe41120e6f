namespace Game.Features.Events.Tabs;

/// <summary>A page of the web on a tab: made when the tab opens, gone when it is left.</summary>
public sealed class WebviewEventPopup : SceneComponent
{
    public UIWebviewWidget webview = null!;

    /// <summary>Shown while the page is on its way, and when it does not come.</summary>
    public SceneObject waiting = null!, failed = null!;

    public void Load(string address)
    {
        (waiting.active, failed.active) = (true, false);
        webview.LoadPage(address, NetworkSettings.Instance.TimeoutSeconds, NetworkSettings.Instance.RetryCountMax, (_, success, _) =>
            (waiting.active, failed.active) = (false, !success));
    }
}
