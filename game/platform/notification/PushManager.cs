namespace Game.Platform.Notification;

/// <summary>Groups of push messages with a meaning of their own.</summary>
public enum ePushGroup
{
    AD = 9,
}

/// <summary>Which push messages the player wants, and the messages that the device shows while the game is closed.</summary>
public sealed class PushManager : MonoSingleton<PushManager>
{
    public static readonly IntentKey<List<NotificationGroupItem>> NOTIFICATION_GROUP_LIST = new();

    readonly Dictionary<NotificationGroupItemType, Func<DateTime?>[]> _reminders = [];
    List<NotificationGroupItem>? _notificationGroupItemList;

    /// <summary>The player's word on adverts, which the server does not know yet.</summary>
    public static bool? NeedRequest { get; set; }

    public bool IsAllPushAllow() => _notificationGroupItemList?.TrueForAll(item => item.isAllow) ?? false;

    public bool IsAllPushNotAllow() => _notificationGroupItemList?.TrueForAll(item => !item.isAllow) ?? true;

    public bool IsPushAllow(int pushGroupID) => _notificationGroupItemList?.Find(item => item.groupID == pushGroupID) is { isAllow: true };

    public bool IsPushAllow(NotificationGroupItemType type) =>
        PushTable.Instance.GetPushControlDataByType(type) is { } row && IsPushAllow(row.Set_PushBlockGroupID);

    public void AllowPush(int groupID, bool isAllow, Action? callback = null) => PushService.RequestPushAllow(groupID, isAllow, (_, items) => Take(items, callback));

    public void AllowPush(ePushGroup type, bool isAllow, Action? callback = null) => AllowPush((int)type, isAllow, callback);

    public void AllowAllPush(bool isAllow, Action? callback = null) => PushService.RequestAllPushAllow(isAllow, (_, items) => Take(items, callback));

    /// <summary>Tells something at a time, unless the player does not want to hear it or sleeps then.</summary>
    /// <param name="fireTime">In UTC.</param>
    /// <param name="again">Tells notices of one kind apart.</param>
    public void RegisterLocalNotification(NotificationGroupItemType type, DateTime fireTime, int again = 0)
    {
        if (PushTable.Instance.GetPushControlDataByType(type) is not { } row || !IsPushAllow(type) || !CheckAllow(fireTime))
            return;

        var text = StringTable.Instance;
        QuorinsNotification.Instance.RegisterLocalNotification(type, text.GetItem(row.StringID_Title), text.GetItem(row.StringID_Desc), (int)CommonUtil.GetRemainTime(fireTime).TotalSeconds, again);
    }

    /// <summary>Tells a player who does something else when a time runs out.</summary>
    /// <param name="due">In UTC; none while nothing runs.</param>
    public void Remind(NotificationGroupItemType type, params Func<DateTime?>[] due) => _reminders[type] = due;

    public void UnregisterAll()
    {
        foreach (var type in Enum.GetValues<NotificationGroupItemType>())
            QuorinsNotification.Instance.UnregisterLocalNotification(type);
    }

    public override void Init(Intent it) => _notificationGroupItemList = it.Get(NOTIFICATION_GROUP_LIST);

    public override void OnReset() => _notificationGroupItemList = null;

    /// <summary>
    /// Whoever comes back to the window sees for himself. A computer forgets its notices with the program, so the end of the game leaves
    /// none behind.
    /// </summary>
    protected override void FocusChanged(bool hasFocus)
    {
        if (hasFocus)
            UnregisterAll();
        else if (GameManager.IsLoadingDone)
            foreach (var (type, dues) in _reminders)
                foreach (var (again, due) in dues.Index())
                    if (due() is { } time && time > CommonUtil.UTCNow)
                        RegisterLocalNotification(type, time, again);
    }

    static bool CheckAllow(DateTime fireTime) =>
        fireTime > CommonUtil.UTCNow && !GameCustomTable.Instance.isMidnightTime(CommonUtil.GetLocalTimeFromUtc(fireTime));

    void Take(List<NotificationGroupItem>? items, Action? callback)
    {
        _notificationGroupItemList = items;
        callback?.Invoke();
    }
}
