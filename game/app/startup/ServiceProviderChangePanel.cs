namespace Game.App.Startup;

/// <summary>Another firm runs the service now. Whoever played before accepts its terms, or leaves the game.</summary>
public sealed class ServiceProviderChangePanel : UIPanelActivity
{
    const string SETTING_TERM = "Common_URL_Wendral_Terms", SETTING_PRIVACY = "Common_URL_Wendral_Private";

    [Bound] UILabel _lblDescription = null!;

    Action<bool>? _callback;

    /// <summary>The callback hears of an agreement; there is no other way on.</summary>
    public void ShowPanel(Action<bool>? callback)
    {
        _callback = callback;
        sceneObject.active = true;
        _lblDescription.text = Text("Popup_ServiceProviderChange_Desc");
    }

    public void OnClickTermOfService() => Read(SETTING_TERM);

    public void OnClickPrivacyPolicy() => Read(SETTING_PRIVACY);

    public void OnClickAgree() => GameService.AppleTransferTermsConfirm(() =>
    {
        sceneObject.active = false;
        _callback?.Invoke(true);
    });

    public void OnClickDisagree() => UIPopupUtil.ShowOneTwoPopup(
        Text("Popup_GameEnd_Title"), Text("Popup_GameEnd_Desc"), GameManager.Quit, null, Text("Popup_Exit_Button_Quit"), Text("Popup_Exit_Button_Stay"));

    static void Read(string addressId) => Device.OpenAddress(Configuration.Instance.AddressOf(Text(addressId)));

    static string Text(string id) => StringTable.Instance.GetItem(id);
}
