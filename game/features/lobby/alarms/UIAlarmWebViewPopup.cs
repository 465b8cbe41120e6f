namespace Game.Features.Lobby.Alarms;

/// <summary>A page that knows who reads it. What it told him is no news any more when he is back.</summary>
public sealed class UIAlarmWebViewPopup : UIWebviewPopup
{
    public const string NAME = "AlarmWebViewPopup";

    /// <param name="url">A page of the game server begins with a slash.</param>
    public static void Show(string url)
    {
        if (MakeIntent(url) is { } page)
            UIPopupUtil.ShowPopup(NAME, page);
    }

    /// <summary>None before there is somebody who reads.</summary>
    public static Intent? MakeIntent(string url) => AccountDataManager.ConfigData is not { } account ? null
        : new() { { URL, ZyvKitHelper.GetAlarmWebViewUrl(Configuration.Instance.AddressOf(url), account.Platform, account.UID, GameService.memberIdx) } };

    public override void OnClose()
    {
        NotificationManager.instance.RefreshNotificationIconsAll();
        AlarmSequenceManager.instance.RefreshUI(rePosition: false);
    }
}
