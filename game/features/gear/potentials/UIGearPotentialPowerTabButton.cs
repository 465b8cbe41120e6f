namespace Game.Features.Gear.Potentials;

/// <summary>A tab of sets, with a badge while one of their potentials can be opened.</summary>
public sealed class UIGearPotentialPowerTabButton : SceneComponent
{
    string _currentTabName = "";

    /// <summary>How it is named while another tab shows, and while it does.</summary>
    string[] _tabNameKeys = [];
    Action<int, bool>? _clickNormalTabAction;

    public UITabButton _tabButton = null!;
    public UINotificationIcon _notificationIcon = null!;

    public int TabID => _tabButton.tabID;

    [Runtime]
    public bool IsTabClicked
    {
        get => _tabButton.isChecked;
        set
        {
            _tabButton.isChecked = value;
            _tabButton.SetButtonText(StringTable.Instance.Format(_tabNameKeys[value ? 1 : 0], _currentTabName.Length == 0 ? "" : StringTable.Instance.GetItem(_currentTabName)) ?? "");
        }
    }

    /// <param name="tabName">Empty where the keys say all.</param>
    /// <param name="clickEvent">Gets the tab, and that it is chosen anew.</param>
    public void SetTabButtonInfo(int tabID, string tabName, string[] tabKeys, Action<int, bool> clickEvent)
    {
        (_currentTabName, _tabNameKeys, _clickNormalTabAction) = (tabName, tabKeys, clickEvent);
        _tabButton.tabID = tabID;
        _tabButton.onTrigger = _ => OnClickTabButton();
        _notificationIcon.Format(tabID);
    }

    public void RefreshNotification() => _notificationIcon.Refresh();

    void OnClickTabButton() => _clickNormalTabAction?.Invoke(TabID, false);
}
