namespace Game.UI.Badges;

/// <summary>
/// The badge of a feature. Whoever knows whether something waits lights it and puts it out; buttons show it by its key, or by the path
/// above, which is lit while anything below it is.
/// </summary>
public sealed class Badge(string key)
{
    public bool IsExist() => NotificationUtils.ExistSavedData(key);

    public void Set() => Set(true);

    public void Set(bool on) => Light(key, on);

    /// <summary>Lit while there is at least one.</summary>
    public void Set(int count) => Set(count > 0);

    public void Reset() => Set(false);

    internal static void Light(string? key, bool on)
    {
        if (string.IsNullOrEmpty(key) || NotificationUtils.ExistSavedData(key) == on)
            return;

        if (on)
            NotificationUtils.SetNotification(key);
        else
            NotificationUtils.ResetNotification(key);
        NotificationManager.instance.RefreshNotificationIconsAll();
    }
}

/// <summary>A badge for each boxer, item or whatever else the places of its key name.</summary>
public sealed class Badge<T>(string pattern)
{
    public string GetKey(T about) => string.Format(CultureInfo.InvariantCulture, pattern, about);

    public bool IsExist(T about) => NotificationUtils.ExistSavedData(GetKey(about));

    public void Set(T about, bool on = true) => Badge.Light(GetKey(about), on);

    public void Reset(T about) => Set(about, false);
}

/// <summary>A badge for each pair of things that the places of its key name.</summary>
public sealed class Badge<T1, T2>(string pattern)
{
    public string GetKey(T1 first, T2 second) => string.Format(CultureInfo.InvariantCulture, pattern, first, second);

    public bool IsExist(T1 first, T2 second) => NotificationUtils.ExistSavedData(GetKey(first, second));

    public void Set(T1 first, T2 second, bool on = true) => Badge.Light(GetKey(first, second), on);

    public void Reset(T1 first, T2 second) => Set(first, second, false);
}
