namespace QuorinsKit;

/// <summary>Push and local notifications: the service behind them, and what the player allows.</summary>
public sealed class QuorinsNotification
{
    static QuorinsNotification? _instance;

    readonly NotificationBase _service = new NotiFCM();

    public static QuorinsNotification Instance => _instance ??= new QuorinsNotification();

    public (string title, string text) mergedStyle { get; private set; }

    public string NotificationDeviceID => _service.NotificationDeviceID;

    public static string GetNotificationAllowKey(NotificationTypes id) => $"NotificationAllow/{id}";

    /// <summary>Allowed until the player forbids it.</summary>
    public static bool IsAllowedNotification(NotificationTypes id) => CommonUtil.GetBool(GetNotificationAllowKey(id), true);

    public void Registeration() => _service.Registeration();

    public void UnRegisteration() => _service.UnRegister();

    public void GetToken(Action<bool>? onComplete) => _service.GetTokenAsync(onComplete);

    /// <summary>What stands over several notices that come as one. A computer shows each alone.</summary>
    public void RegisterMergedNotificationStyle(string title, string text) => mergedStyle = (title, text);

    /// <summary>Of the server's list only the general permission counts.</summary>
    public void InitNotifications(List<NotificationItem>? items)
    {
        if (items?.Find(i => i.NotificationID == (int)NotificationTypes.ADMIN_PUSH) is { } general)
            CommonUtil.SetBool(GetNotificationAllowKey(NotificationTypes.ADMIN_PUSH), general.isAllow);
    }
}
