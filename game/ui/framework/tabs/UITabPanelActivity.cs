namespace Game.UI.Framework.Tabs;

/// <summary>A panel with tabs, of whose pages one shows.</summary>
public class UITabPanelActivity : UIPanelActivity
{
    /// <summary>A button and its page.</summary>
    public sealed class TabMenu
    {
        [Bound] string _tabName = "";
        [Bound] UITabButton? _tabButton;
        [Bound] UITabActivity? _tabPanel;
        [Bound] SceneObject? _tapPanelObject;

        public TabMenu()
        {
        }

        /// <param name="tapPanelObject">What shows with the page; none: the page itself.</param>
        public TabMenu(string tabName, UITabButton? tabButton, UITabActivity? tabPanel, SceneObject? tapPanelObject = null) =>
            (_tabName, _tabButton, _tabPanel, _tapPanelObject) = (tabName, tabButton, tabPanel, tapPanelObject);

        public string TabName => _tabName;
        public UITabButton? TabButton => _tabButton;
        public UITabActivity? TabPanel => _tabPanel;
        public SceneObject? TapPanelObject => _tapPanelObject ??= _tabPanel?.sceneObject;

        internal void Leave()
        {
            TabPanel?.OnLeavePanel();
            TapPanelObject?.active = false;
            TabPanel?.Parcel = null;
        }
    }

    [Bound] TabMenu[] _tabs = [];
    [Bound] int _defaultTab = 0;
    [Bound] UIGrid? tabGrid = null;
    int? curTabIdx;

    public UIGrid? TAB_GRID => tabGrid;
    public int tabCount => _tabs.Length;
    public TabMenu? currentTab => curTabIdx is { } index ? GetTab(index) : null;

    public TabMenu? GetTab(int index) => _tabs.ElementAtOrDefault(index);

    public UITabActivity? GetCurTab() => currentTab?.TabPanel;

    /// <summary>Selects no tab yet: the screen decides on one.</summary>
    public override void OnEnter()
    {
        base.OnEnter();
        HideTabs();
    }

    public override void OnExit()
    {
        base.OnExit();
        if (GetCurTab() is { } page)
        {
            page.OnLeavePanel();
            page.OnClose();
        }
        curTabIdx = null;
    }

    public virtual void SelectDefaultTab()
    {
        _defaultTab = Math.Max(0, Math.Min(_defaultTab, tabCount - 1));
        SetTab(_defaultTab, null);
    }

    /// <summary>False: that tab is selected already.</summary>
    public bool SetTab(int index, Intent? it)
    {
        if (curTabIdx == index)
            return false;
        Enter(index, it);
        return true;
    }

    public void SetTab(UITabButton tabButton, Intent? it)
    {
        var index = Array.FindIndex(_tabs, t => t.TabButton == tabButton);
        if (index >= 0)
            SetTab(index, it);
    }

    /// <summary>Enters the page anew, even when its tab is selected.</summary>
    public void SetTabEnterRefresh(int index, Intent? it) => Enter(index, it);

    public void HideTabs()
    {
        foreach (var tab in _tabs)
        {
            tab.TabButton?.isChecked = false;
            tab.TapPanelObject?.active = false;
        }
    }

    public void SetTabButton(int index, bool selected) => GetTab(index)?.TabButton?.isChecked = selected;

    /// <summary>Checks one button; the pages stay.</summary>
    public void SelectTabButton(int index)
    {
        for (var i = 0; i < tabCount; i++)
            SetTabButton(i, i == index);
    }

    public void ShowTabButton(int index, bool show)
    {
        if (GetTab(index)?.TabButton is not { } button || button.sceneObject.active == show)
            return;
        button.sceneObject.active = show;
        RepostionTabButtons();
    }

    public void RepostionTabButtons() => tabGrid?.Reposition();

    public void AddTabMenu(TabMenu tabMenu)
    {
        _tabs = [.. _tabs, tabMenu];
        if (tabGrid == null)
            return;
        tabMenu.TabButton?.transform.SetParent(tabGrid.transform, keepWorld: false);
        RepostionTabButtons();
    }

    public void AddTabMenu(string tabName, UITabButton? tabButton, UITabActivity? tabPanel, SceneObject? tapPanelObject = null) =>
        AddTabMenu(new(tabName, tabButton, tabPanel, tapPanelObject));

    public void ClearTabMenu() => (_tabs, curTabIdx) = ([], null);

    void Enter(int index, Intent? it)
    {
        var left = currentTab;
        curTabIdx = index;
        left?.Leave();
        HideTabs();
        if (GetTab(index) is not { } tab)
            return;

        ShowTabButton(index, true);
        tab.TabButton?.isChecked = true;
        tab.TapPanelObject?.active = true;
        if (tab.TabPanel is not { } page)
            return;
        page.Parcel = it;
        page.OnEnterPanel();
    }
}
