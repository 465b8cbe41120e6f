namespace Velmora.UI;

public sealed partial class UIManager
{
    ToastManager? toastManager;
    ToastCommonRewardIconManager? toastCRIManager;
    ToastCollectionRewardManager? toastCollectionManager;
    ToastPowerManager? toastPowerManager;

    /// <summary>Toasts may play in this scene.</summary>
    [Runtime] public bool showToast { get; set; } = true;

    public void Add(Toast toast) => toastManager?.Add(toast);

    public void Add(ToastCommonRewardIcon toast) => toastCRIManager?.Add(toast);

    public void Add(ToastCollection toast) => toastCollectionManager?.Add(toast);

    public void Add(ToastPower toast) => toastPowerManager?.Add(toast);

    public void ShowToast(string stringId, Toast.eBgColorType color) => Toast.Create(StringTable.Instance.GetItem(stringId), color).Show();

    void StepToasts()
    {
        // Nothing lies over the coach's words; it comes, or comes again, when he is done.
        if (IsSomebodySpeaking)
        {
            NotificationManager.instance.ResetUINotification();
            return;
        }

        // A banner is more than a toast, which waits for its end.
        if (showNotification && NotificationManager.instance.UpdateUINotification())
        {
            HoldToasts();
            return;
        }
        if (!showToast)
            return;
        toastManager?.Step();
        toastPowerManager?.Step();

        // These two share a place below the others.
        if (toastCollectionManager?.isPlaying != true)
            toastCRIManager?.Step();
        if (toastCRIManager?.isPlaying != true)
            toastCollectionManager?.Step();
    }

    /// <summary>Sends away what plays. What nobody could read yet comes again.</summary>
    public void HoldToasts()
    {
        toastManager?.Hold();
        toastCRIManager?.Hold();
        toastCollectionManager?.Hold();
        toastPowerManager?.Hold();
    }

    void ResetToasts()
    {
        toastManager?.Reset();
        toastCRIManager?.Reset();
        toastCollectionManager?.Reset();
        toastPowerManager?.Reset();
    }
}
