namespace Velmora.UI;

/// <summary>A badge for notices that are shown one time.</summary>
public sealed class UINotificationIconOnce : UINotificationIcon
{
    /// <summary>After a click that cleared a notice.</summary>
    [Runtime] public Action? ON_RESET { get; set; }

    public override void Reset(ResetFlag flag)
    {
        if (flag != ResetFlag.Click || current?.HasFlag(ResetFlag.Click) != true || !NotificationManager.Once.Reset(current.key))
            return;
        NotificationManager.instance.RefreshNotificationIconsAll();
        ON_RESET?.Invoke();
    }

    protected override bool IsLit(NotificationIcon item) => NotificationManager.Once.IsShowNoticeMark(item.key);
}
