namespace Game.Features.Events.Tabs;

/// <summary>An event that is a page of its own. It loads anew each time that its tab opens.</summary>
public class UIWebViewEvent : UITabActivity
{
    public UIWebviewWidget _webview = null!;

    /// <summary>Shown while the page is on its way, and when it does not come.</summary>
    public SceneObject waiting = null!, failed = null!;

    public override bool IsSubPopupOpen => _webview.CanGoBack();

    public override void CloseSubTab() => _webview.GoBack();

    public override void OnEnterPanel()
    {
        (waiting.active, failed.active) = (true, false);
        _webview.LoadPage(GetAddress(), NetworkSettings.Instance.TimeoutSeconds, NetworkSettings.Instance.RetryCountMax, (_, success, _) =>
            (waiting.active, failed.active) = (false, !success));
    }

    public override void OnLeavePanel()
    {
    }

    public override void OnClose()
    {
    }

    protected virtual string GetAddress() => Parcel?.Get(UIEventPopup.EVENT_DATA) is GameEventWeb one && AccountDataManager.ConfigData is { } account
        ? ZyvKitHelper.GetAlarmWebViewUrl(one.webEvent_url, account.Platform, account.UID, GameService.memberIdx) : "";
}

/// <summary>All notices. Whoever opens it has seen the newest.</summary>
public sealed class UINoticeBoradEvent : UIWebViewEvent
{
    public override void OnEnterPanel()
    {
        base.OnEnterPanel();
        ZyvKitHelper.OnOpenNoticeList();
    }

    protected override string GetAddress() => AccountDataManager.ConfigData is { } account
        ? ZyvKitHelper.GetNoticeViewUrl(account.Platform, account.UID, GameService.memberIdx, lobby: false) : "";
}
