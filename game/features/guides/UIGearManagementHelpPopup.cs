namespace Game.Features.Guides;

/// <summary>The help of a screen: pages with a picture, a title and a sentence for each thing. It opens at the page for what the player looks at.</summary>
public class UIGearManagementHelpPopup : UIPopupActivity
{
    static readonly IntentKey<HelpPrefab_Data> HELP_PREFAB_DATA = new();

    /// <summary>The style of pages with pictures.</summary>
    const int WithPictures = 1;

    List<UIGearManagementHelpTabButton> _tabButtons = [];

    // Of the page that shows. They belong together by their places.
    List<string> _helpTabTitle = [], _helpTabDesc = [], _helpTabImage = [];

    public UILabel _title = null!;

    /// <summary>The buttons, and what stands on a page: with pictures, or without.</summary>
    public ListItemHelper _grid = null!, _firstListItemHelper = null!, _secondListItemHelper = null!;
    public ScrollView _scrollView = null!;

    /// <summary>Only once, however often he asks.</summary>
    public static void Show(HelpPrefab_Data help)
    {
        if (!UIPopupManager.instance.IsShowPopup(help.PrefabName))
            UIPopupUtil.ShowPopup(help.PrefabName, new() { { HELP_PREFAB_DATA, help } });
    }

    public override void OnCreate(Intent it)
    {
        if (it.Get(HELP_PREFAB_DATA) is not { } help)
        {
            OnCancel();
            return;
        }

        _title.SetTextWithId(help.TitleName);
        List<HelpTab_Data> pages = [.. help.HelpTabIDList.Select(HelpTable.Instance.GetTabData).OfType<HelpTab_Data>()];
        _tabButtons = [];
        _grid.onInit = (node, index) => _tabButtons.Add(CreateHelpTabButton(node, pages[index]));
        _grid.SetCount(pages.Count);
        _firstListItemHelper.onInit = _secondListItemHelper.onInit = InitHelpTabContentsListItem;

        var wanted = HelpPrefabTabManager.instance.HelpPrefabTabIndex;
        OnRefreshTab(pages.Exists(page => page.HelpTabID == wanted) ? wanted : help.DefaultTabID);
    }

    UIGearManagementHelpTabButton CreateHelpTabButton(SceneObject node, HelpTab_Data page)
    {
        var button = node.Get<UIGearManagementHelpTabButton>()!;
        button.SetTabButton(page.HelpTabID, page.TabName, OnRefreshTab);
        return button;
    }

    void OnRefreshTab(int tabID)
    {
        foreach (var button in _tabButtons)
            button.IsTabClicked = button.IsMyTabID(tabID);
        if (HelpTable.Instance.GetTabData(tabID) is { } page)
            OnRefreshInfoPage(page);
    }

    void OnRefreshInfoPage(HelpTab_Data page)
    {
        (_helpTabTitle, _helpTabDesc, _helpTabImage) = (page.DescTitle01List, page.Desc01List, page.Img01List);
        _firstListItemHelper.SetCount(page.TabSTylingType == WithPictures ? _helpTabTitle.Count : 0);
        _secondListItemHelper.SetCount(page.TabSTylingType == WithPictures ? 0 : _helpTabTitle.Count);
        _scrollView.ResetPosition();
        _scrollView.enabled = page.Scroll;
    }

    void InitHelpTabContentsListItem(SceneObject row, int index) =>
        row.Get<UIHelpTabContentsListItem>()!.SetTabContentsListItem(_helpTabTitle[index], _helpTabDesc.ElementAtOrDefault(index) ?? "", _helpTabImage.ElementAtOrDefault(index) ?? "");
}
