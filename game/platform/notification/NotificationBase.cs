namespace QuorinsKit;

/// <summary>A push service, and the name that it gave this device.</summary>
public abstract class NotificationBase
{
    const string DeviceTokenKey = "QUORINS_ACCOUNT_NOTIFICATION_DEVICE_TOKEN";

    /// <summary>Empty until the service gave one; then kept over all starts.</summary>
    public string NotificationDeviceID
    {
        get => CommonUtil.GetLocalPrefs(DeviceTokenKey);
        protected set => CommonUtil.SetLocalPrefs(DeviceTokenKey, value);
    }

    public abstract void Registeration();

    /// <summary>Always answers: the login waits for it.</summary>
    public abstract void GetTokenAsync(Action<bool>? onComplete);
}

/// <summary>Push messages of a phone. A computer has no such service: a login goes on without a token, unless one was kept.</summary>
public sealed class NotiFCM : NotificationBase
{
    public override void Registeration()
    {
    }

    public override void GetTokenAsync(Action<bool>? onComplete) => onComplete?.Invoke(NotificationDeviceID.Length > 0);
}
