namespace Game.Features.Lobby.Options;

/// <summary>What the game may tell while it is closed: everything, or group by group.</summary>
public sealed class UIKorvaneNotificationOptionTab : UIOptionTab
{
    const int ALL_PUSH_NOTIFICATION_INDEX = 0;

    /// <summary>The group of each switch.</summary>
    readonly Dictionary<UIToggle, int> toggles = [];

    public UIToggle _allPushNotification = null!, _nightToggle = null!;
    public ScrollView _scrollView = null!;
    public ChildLayout _grid = null!;

    /// <summary>Offers. Only the home market has a law that wants a switch for them.</summary>
    public UIPushNotificationItem _adsNotiGroupObj = null!;
    public UIReceiveEmail receiveEmail = null!;

    /// <summary>Template of a group.</summary>
    public SceneObject rowTemplate = null!;

    public override void OnEnterPanel()
    {
        if (toggles.Count == 0)
            MakeRows();
        _adsNotiGroupObj.sceneObject.active = QuorinsNative.IsDomestic();
        _grid.repositionNow = true;
        receiveEmail.Refresh();
        ShowWhatHolds();
    }

    public void OnNotificationChanged()
    {
        if (isInitialized)
            PushManager.instance.AllowAllPush(_allPushNotification.value, ShowWhatHolds);
    }

    public void OnNightToggle()
    {
        if (isInitialized)
            QuorinsNotification.MidnightAllowNotification(_nightToggle.value);
    }

    /// <summary>While all is off, no group can be on.</summary>
    void OnClickNotificationToggle(UIToggle toggle)
    {
        if (!isInitialized)
            return;
        if (_allPushNotification.value)
            PushManager.instance.AllowPush(toggles[toggle], toggle.value, ShowGroups);
        else
            toggle.value = false;
    }

    /// <summary>A change that the server refused is taken back.</summary>
    void ShowWhatHolds() => Show(!PushManager.instance.IsAllPushNotAllow());

    /// <summary>Whoever switches off the last group can still switch on another one, without all the rest.</summary>
    void ShowGroups() => Show(_allPushNotification.value);

    void Show(bool isOn)
    {
        if (isGone)
            return;
        Fill(() =>
        {
            foreach (var (toggle, group) in toggles)
                toggle.value = group == ALL_PUSH_NOTIFICATION_INDEX ? isOn : PushManager.instance.IsPushAllow(group);
            _nightToggle.value = QuorinsNotification.TellsAtNight;
        });
    }

    void MakeRows()
    {
        toggles[_allPushNotification] = ALL_PUSH_NOTIFICATION_INDEX;
        foreach (var group in PushManager.GetSortedPushBlockGroupList())
        {
            var row = group.IsAdminPush ? _adsNotiGroupObj : rowTemplate.Copy(_grid.transform).Get<UIPushNotificationItem>()!;
            row.SetPushNotificationItem(group, OnClickNotificationToggle);
            toggles[row._toggle] = group.PushBlockGroupID;
        }
        _adsNotiGroupObj.transform.SetParent(_grid.transform, keepWorld: false);
        _scrollView.ResetPosition();
    }
}
