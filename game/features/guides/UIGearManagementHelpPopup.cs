namespace Game.Features.Guides;

/// <summary>The help of a screen: pages with a picture, a title and a sentence for each thing. It opens at the page for what the player looks at.</summary>
public sealed class UIGearManagementHelpPopup : UIPopupActivity
{
    public static readonly IntentKey<HelpPrefabData> HELP_PREFAB_DATA = new();

    List<HelpTabData> _pages = [];

    public UILabel _title = null!;
    public UITabButton[] _tabButtons = [];
    public UIHelpTabContentsListItem[] _entries = [];

    public override void OnCreate(Intent it)
    {
        if (it.Get(HELP_PREFAB_DATA) is not { } help)
        {
            OnCancel();
            return;
        }

        _title.SetTextWithId(help.TitleName);
        _pages = [.. help.HelpTabIDList.Select(HelpTable.Instance.GetTabData).OfType<HelpTabData>()];
        for (var i = 0; i < _tabButtons.Length; i++)
        {
            var page = i;
            _tabButtons[i].sceneObject.active = i < _pages.Count;
            _tabButtons[i].SetButtonText(StringTable.Instance.GetItem(_pages.ElementAtOrDefault(i)?.TabName ?? ""));
            _tabButtons[i].onTrigger = _ => OnRefreshTab(page);
        }

        OnRefreshTab(Math.Max(0, _pages.FindIndex(page => page.HelpTabID == HelpPrefabTabManager.instance.HelpPrefabTabIndex)));
    }

    public override void OnClose()
    {
    }

    void OnRefreshTab(int chosen)
    {
        for (var i = 0; i < _tabButtons.Length; i++)
            _tabButtons[i].isChecked = i == chosen;
        OnRefreshInfoPage(_pages.ElementAtOrDefault(chosen));
    }

    void OnRefreshInfoPage(HelpTabData? page)
    {
        for (var i = 0; i < _entries.Length; i++)
            _entries[i].SetTabContentsListItem(page, i);
    }
}

/// <summary>One thing on a page of help.</summary>
public sealed class UIHelpTabContentsListItem : SceneComponent
{
    public UISprite _picture = null!;
    public UILabel _subHeadLabel = null!, _contentsLabel = null!;

    /// <summary>Hidden beyond the end of the page.</summary>
    public void SetTabContentsListItem(HelpTabData? page, int entry)
    {
        var title = page?.DescTitle01List.ElementAtOrDefault(entry);
        sceneObject.active = title != null;
        if (title == null)
            return;

        _subHeadLabel.SetTextWithId(title);
        _contentsLabel.SetTextWithId(page!.Desc01List.ElementAtOrDefault(entry) ?? "");
        var picture = page.Img01List.ElementAtOrDefault(entry) ?? "";
        _picture.sceneObject.active = picture.Length > 0;
        _picture.SetSprite(picture);
    }
}
