namespace Game.Features.Events.Tabs;

/// <summary>An event that is a page of its own.</summary>
public class UIWebViewEvent : UITabActivity
{
    WebviewEventPopup? _webviewObject;

    /// <summary>Back goes to the page before, as long as there is one.</summary>
    public override bool IsSubPopupOpen => _webviewObject?.webview.CanGoBack() == true;

    /// <summary>Back leaves the event, wherever links have led.</summary>
    protected virtual bool backButtonEnable => false;

    public override void CloseSubTab() => _webviewObject?.webview.GoBack();

    public override void OnEnterPanel() => ShowWebeiew();

    public override void OnLeavePanel() => HideWebView();

    protected virtual string GetAddress() => Parcel?.Get(UIEventPopup.EVENT_DATA) is GameEventWeb one && AccountDataManager.ConfigData is { } account
        ? ZyvKitHelper.GetAlarmWebViewUrl(one.webEvent_url, account.Platform, account.UID, GameService.memberIdx) : "";

    void ShowWebeiew()
    {
        _webviewObject ??= LoadTabPanelObject();
        _webviewObject?.webview.backButtonEnable = backButtonEnable;
        _webviewObject?.Load(GetAddress());
    }

    void HideWebView()
    {
        _webviewObject?.sceneObject.Destroy();
        _webviewObject = null;
    }

    WebviewEventPopup? LoadTabPanelObject() => transform.AttatchObject<WebviewEventPopup>("prefabs/ui/uiitems/WebviewEventPopup");
}
