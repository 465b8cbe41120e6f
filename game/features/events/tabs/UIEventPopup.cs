namespace Game.Features.Events.Tabs;

/// <summary>The events that run now, a tab for each. The server counts and rewards; the pages show how the player stands.</summary>
public sealed class UIEventPopup : UIPopupActivity
{
    /// <summary>What a page shows.</summary>
    public static readonly IntentKey<GameEvent> EVENT_DATA = new();

    public static readonly IntentKey<int> EVENT_ID = new();
    public static readonly IntentKey<int> ITEMS = new();

    public const string NAME = "EventPopup";

    const string TabTemplate = "prefabs/ui/uiitems/EventTabButton";

    /// <summary>The page of each kind of event.</summary>
    static readonly Dictionary<string, string> _pages = new()
    {
        ["Login"] = "prefabs/ui/uiitems/EventAttendPanel",
        ["LongtermLogin"] = "prefabs/ui/uiitems/EventRegularsPanel",
        ["Ticket"] = "prefabs/ui/uiitems/EventMissionPanel",
        ["NoticeBorad"] = "prefabs/ui/uiitems/EventWebNoticePanel",
        ["WebEvent"] = "prefabs/ui/uiitems/EventWebEventPanel",
    };

    readonly List<GameEvent> _tabs = [];

    public UITabPanelActivity tabPanelActivity = null!;

    /// <summary>Holds the pages.</summary>
    public Transform pageRoot = null!;

    /// <summary>Opens at the event "EVENT_ID", else at the place "ITEMS" of the list.</summary>
    public override void OnCreate(Intent it)
    {
        foreach (var one in EventManager.instance.gameEvents.Where(CheckEndDate))
            AddTab(one);

        var named = it.Contains(EVENT_ID) ? _tabs.FindIndex(one => one.event_uid == it.Get(EVENT_ID)) : -1;
        var first = named >= 0 ? named : it.Get(ITEMS);
        if (first < _tabs.Count)
            OnEventTab(first);
    }

    /// <summary>Nothing runs: there is nothing to look at.</summary>
    public override void OnCreateCompleted()
    {
        if (tabPanelActivity.currentTab == null)
            OnCancel();
    }

    public override void OnClose()
    {
        tabPanelActivity.OnExit();
        NotificationManager.instance.RefreshNotificationIconsAll();
    }

    public override void OnBackButton()
    {
        if (backButtonEnable && tabPanelActivity.GetCurTab() is { IsSubPopupOpen: true } page)
            page.CloseSubTab();
        else
            base.OnBackButton();
    }

    public void OnEventTab(int index) => tabPanelActivity.SetTab(index, new() { { EVENT_DATA, _tabs[index] } });

    static bool CheckEndDate(GameEvent one) => one.event_type != "WebEvent" || CommonUtil.IsInTime(one.start_date, one.end_date);

    void AddTab(GameEvent one)
    {
        if (!_pages.TryGetValue(one.event_type, out var path)
            || pageRoot.AttatchObject<UITabActivity>(path) is not { } page
            || tabPanelActivity.TAB_GRID!.transform.AttatchObject<UITabButton>(TabTemplate) is not { } button)
            return;

        var index = _tabs.Count;
        _tabs.Add(one);
        button.sceneObject.name = one.event_type;
        button.onTrigger = _ => OnEventTab(index);
        button.SetButtonText(StringTable.Instance.IsExist(one.event_title) ? StringTable.Instance.GetItem(one.event_title) : one.event_title);
        tabPanelActivity.AddTabMenu(one.event_type, button, page);
        page.sceneObject.active = false;
    }
}
