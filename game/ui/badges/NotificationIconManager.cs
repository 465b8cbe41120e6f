namespace Game.UI.Badges;

/// <summary>The badges that are on the screen, and the keys that count as seen once their panel is left.</summary>
public sealed class NotificationIconManager
{
    readonly List<UINotificationIcon> _allIconsInScreenlist = [];
    readonly List<string> _allNotificationKeysInScreenList = [];

    public int AddIcon(UINotificationIcon icon) => AddTo(_allIconsInScreenlist, icon);

    public int RemoveIcon(UINotificationIcon icon)
    {
        _allIconsInScreenlist.Remove(icon);
        return _allIconsInScreenlist.Count;
    }

    public void RefreshIconsAll()
    {
        foreach (var icon in _allIconsInScreenlist.ToArray())
            if (icon != null)
                icon.Refresh();
    }

    public int AddNotificationKey(string notificationKey) => AddTo(_allNotificationKeysInScreenList, notificationKey);

    public int ResetAllNotificationKey()
    {
        foreach (var key in _allNotificationKeysInScreenList.ToArray())
            NotificationManager.instance.ResetNotificationSaveData(key);
        return _allNotificationKeysInScreenList.Count;
    }

    public void OnReset()
    {
        _allIconsInScreenlist.Clear();
        _allNotificationKeysInScreenList.Clear();
    }

    static int AddTo<T>(List<T> list, T one)
    {
        if (!list.Contains(one))
            list.Add(one);
        return list.Count;
    }
}
