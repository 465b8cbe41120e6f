namespace Game.UI.Badges;

public sealed partial class NotificationManager
{
    UINotificationManager? _uiManager;

    /// <summary>Banners appear below that node. Only the first call counts.</summary>
    public void CreateNotificationUI(Transform groupNotiTransform) => _uiManager ??= new(groupNotiTransform);

    /// <summary>Before there is a screen for it, nothing is told.</summary>
    public void AddUINotification(string notiID, int count, bool isCount, Action<Notification, NotificationData?>? resetAction = null) =>
        _uiManager?.Add(Notification.Create(notiID, count, isCount, resetAction));

    /// <summary>Whether a banner plays after this step.</summary>
    public bool UpdateUINotification()
    {
        _uiManager?.UpdateNotification();
        return _uiManager is { isPlaying: true };
    }

    public void ResetUINotification() => _uiManager?.Rewind();
}
