namespace Game.Features.Lobby.Options;

/// <summary>What the game may tell while it is closed: everything, or group by group.</summary>
public sealed class UIKorvaneNotificationOptionTab : UITabActivity
{
    readonly List<(int group, UIPushNotificationItem row)> _rows = [];
    bool isInitialized;

    public UIToggle _allPushNotification = null!;
    public ChildLayout _grid = null!;

    /// <summary>Template of a group.</summary>
    public SceneObject rowTemplate = null!;

    public override void OnEnterPanel()
    {
        isInitialized = false;
        _allPushNotification.value = !PushManager.instance.IsAllPushNotAllow();
        if (_rows.Count == 0)
            MakeRows();
        foreach (var (group, row) in _rows)
            row._toggle.value = PushManager.instance.IsPushAllow(group);
        StartRoutine(BeginToListen());
    }

    public override void OnLeavePanel()
    {
    }

    public override void OnClose()
    {
    }

    public void OnNotificationChanged()
    {
        if (!isInitialized)
            return;
        var allow = _allPushNotification.value;
        PushManager.instance.AllowAllPush(allow, () => ShowAll(allow));
    }

    void OnClickNotificationToggle(UIPushNotificationItem item)
    {
        if (!isInitialized)
            return;
        if (_allPushNotification.value)
            PushManager.instance.AllowPush(_rows.Find(entry => entry.row == item).group, item._toggle.value);
        else
            item._toggle.value = false;
    }

    void ShowAll(bool allow)
    {
        if (isGone)
            return;
        isInitialized = false;
        foreach (var (_, row) in _rows)
            row._toggle.value = allow;
        isInitialized = true;
    }

    void MakeRows()
    {
        foreach (var group in PushTable.Instance.pushBlockGroupDatas.Where(group => !group.IsAdminPush).OrderBy(group => group.Order))
        {
            var row = rowTemplate.Copy(_grid.transform).Get<UIPushNotificationItem>()!;
            row.SetPushNotificationItem(group, OnClickNotificationToggle);
            _rows.Add((group.PushBlockGroupID, row));
        }
        _grid.Reposition();
    }

    IEnumerator BeginToListen()
    {
        yield return WaitFor.FixedStep;
        isInitialized = true;
    }
}
