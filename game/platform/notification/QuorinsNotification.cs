namespace QuorinsKit;

/// <summary>Push and local notifications: the services behind them, and what the player allows.</summary>
public sealed class QuorinsNotification
{
    /// <summary>Kept for the device: 1 when the player wants to hear everything, 0 when no offers. Absent until he was asked.</summary>
    public const string KeyNameShownAgreePopup = "Options/ShownAgreePopup";

    const string KeyNameAcceptNight = "Options/AcceptNight";

    const string KeyNameFirstDay = "Notification/FirstDay";

    /// <summary>Numbers of the second notices of a kind begin here.</summary>
    const int SecondNotice = 1000;

    static QuorinsNotification? _instance;

    readonly NotificationBase _service = new NotiFCM();

    public static QuorinsNotification Instance => _instance ??= new QuorinsNotification();

    public string NotificationDeviceID => _service.NotificationDeviceID;

    public static string GetNotificationAllowKey(NotificationTypes id) => $"NotificationAllow/{id}";

    /// <summary>Allowed until the player forbids it.</summary>
    public static bool IsAllowedNotification(NotificationTypes id) => CommonUtil.GetBool(GetNotificationAllowKey(id), true);

    /// <summary>
    /// Asks the player once, and never on his first day: he has other joys then. The home market has asked before the first login, and whoever has
    /// switched something off in the settings keeps it off: either answer would switch it on again.
    /// </summary>
    public static void ShowAgreePopup()
    {
        if (CommonUtil.LocalHasKey(KeyNameShownAgreePopup) || QuorinsNative.IsDomestic() || !PushManager.instance.IsAllPushAllow())
            return;
        if (!CommonUtil.HasKey(KeyNameFirstDay))
            CommonUtil.SetDateTime(KeyNameFirstDay, CommonUtil.UTCNow);
        if (CommonUtil.UTCNow.Date <= CommonUtil.GetDateTime(KeyNameFirstDay).Date)
            return;

        UIPopupUtil.ShowPopup("AgreePopup", new() { { UIPopupActivity.ON_OK, (OnClickAction)OnAgreePopupOK }, { UIPopupActivity.ON_CANCEL, (OnClickAction)OnAgreePopupCancel } });
        LogManager.UserAction(LogBase.ActionName.PUSH_AGREE_SHOW);
    }

    /// <summary>What the server may send at night: everything, until the player says no.</summary>
    public static bool IsAllwedMidnightNotification() => CommonUtil.GetBool(KeyNameAcceptNight, true);

    /// <summary>What the game tells by itself waits for the morning, unless the player wants it at once.</summary>
    public static bool TellsAtNight => CommonUtil.HasKey(KeyNameAcceptNight) && IsAllwedMidnightNotification();

    public static void MidnightAllowNotification(bool allow)
    {
        CommonUtil.SetBool(KeyNameAcceptNight, allow);
        QuorinsKitController.Instance.SendPacket(ZRServiceAddress.url_requestUpdateNotificationMidnightAllow, new JsonData { ["IS_ALLOW"] = allow });
    }

    public void Registeration() => _service.Registeration();

    public void GetToken(Action<bool>? onComplete) => _service.GetTokenAsync(onComplete);

    /// <summary>What the player reads when many notices come as one.</summary>
    public void RegisterMergedNotificationStyle(string title, string text) => Services.notifications.Merge(title, text);

    /// <summary>Of the server's list only the general permission counts.</summary>
    public void InitNotifications(List<NotificationItem>? items)
    {
        if (items?.Find(i => i.NotificationID == (int)NotificationTypes.ADMIN_PUSH) is { } general)
            CommonUtil.SetBool(GetNotificationAllowKey(NotificationTypes.ADMIN_PUSH), general.isAllow);
    }

    /// <summary>A notice takes the place of the last one of its kind.</summary>
    /// <param name="again">0 or 1: some kinds tell twice a day.</param>
    public void RegisterLocalNotification(NotificationGroupItemType id, string title, string desc, int deltaSecs, int again = 0) =>
        Services.notifications.Schedule((int)id + (again * SecondNotice), title, desc, deltaSecs);

    public void UnregisterLocalNotification(NotificationGroupItemType id)
    {
        Services.notifications.Cancel((int)id);
        Services.notifications.Cancel((int)id + SecondNotice);
    }

    static void OnAgreePopupOK()
    {
        SetAgreeNotification();
        LogManager.UserAction(LogBase.ActionName.PUSH_AGREE_OK);
    }

    static void SetAgreeNotification()
    {
        CommonUtil.SetIntLocalPrefs(KeyNameShownAgreePopup, 1);
        PushManager.instance.AllowAllPush(true);
    }

    /// <summary>What happens in the game is told all the same.</summary>
    static void OnAgreePopupCancel()
    {
        CommonUtil.SetIntLocalPrefs(KeyNameShownAgreePopup, 0);
        PushManager.instance.AllowAllPush(true, () => PushManager.instance.AllowPush(ePushGroup.AD, false));
        LogManager.UserAction(LogBase.ActionName.PUSH_AGREE_CANCEL);
    }
}
