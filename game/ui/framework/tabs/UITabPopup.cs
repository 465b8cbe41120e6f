namespace Game.UI.Framework.Tabs;

/// <summary>A popup with tabs, of whose pages one shows.</summary>
public class UITabPopup : UIPopupActivity
{
    /// <summary>A button and its page.</summary>
    public sealed class TabMenu
    {
        public string _tabName = "";
        public UITabButton? _tabButton;
        public UITabPanel _tabPanel = null!;

        public UITabButton? TabButton => _tabButton;
        public UITabPanel TabPanel => _tabPanel;
    }

    [Bound] TabMenu[] _tabs = [];
    UITabPopup? _shared;

    [Runtime] protected int curTabIdx { get; private set; } = -1;
    [Runtime] protected Intent receivedIntent { get; private set; } = new();

    /// <summary>Shown first.</summary>
    [Named("defaultTab")] public int DefaultTab { get; set; }

    public TabMenu currentTab => _tabs[curTabIdx];

    public override void OnCreate(Intent it)
    {
        receivedIntent = it;
        if (DefaultTab >= _tabs.Length)
            DefaultTab = 0;
        OnInitSharedRootPopup(ref _shared);
        foreach (var tab in _tabs)
        {
            tab.TabPanel.SharedRootPopup = _shared;
            tab.TabButton?.onTrigger ??= OnClickTab;
        }
        SetTab(DefaultTab);
    }

    public override void OnClose() => Selected?.OnClose();

    public override void OnCreateCompleted() => Selected?.OnCreateCompleted();

    /// <summary>Pages may take another popup for their root.</summary>
    public virtual void OnInitSharedRootPopup(ref UITabPopup? shared) => shared = this;

    public virtual void SetTab(int index, Intent it)
    {
        receivedIntent = it;
        SetTab(index);
    }

    /// <summary>Pages before the new one leave first, those behind it after it came.</summary>
    public virtual void SetTab(int index)
    {
        if (index == curTabIdx)
            return;
        for (var i = 0; i < _tabs.Length; i++)
        {
            var (tab, page) = (_tabs[i], _tabs[i].TabPanel);
            page.SharedRootPopup = _shared;
            tab.TabButton?.isChecked = i == index;
            if (i == index)
            {
                curTabIdx = index;
                page.sceneObject.active = true;
                page.OnEnterPanel(receivedIntent);
            }
            else
            {
                page.OnLeavePanel();
                page.sceneObject.active = false;
            }
        }
    }

    UITabPanel? Selected => _tabs.ElementAtOrDefault(curTabIdx)?.TabPanel;

    void OnClickTab(UITabButton button) => SetTab(Array.FindIndex(_tabs, t => t.TabButton == button));
}
