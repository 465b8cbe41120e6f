namespace Game.UI.Framework.Tasks;

/// <summary>Opens a popup and lasts until it, and whatever it opened, is closed.</summary>
public sealed class PopupTask(SerailTaskTrigger? trigger, SerialTaskPriority priority, PopupInfo? popupInfo) : SerialTask(trigger, priority)
{
    List<string> _before = [];
    bool _isOpen;

    public override void OnBegin()
    {
        if (popupInfo == null || UIPopupManager.instance == null)
            return;
        _before = UIPopupManager.instance.GetInstancePopupNames();
        UIPopupManager.instance.ShowPopup(popupInfo);
        _isOpen = true;
    }

    public override bool OnRun() => _isOpen && UIPopupManager.available && UIPopupManager.instance.GetInstancePopupNames().Except(_before).Any();
}
