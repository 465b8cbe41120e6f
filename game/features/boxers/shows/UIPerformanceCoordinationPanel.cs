namespace Game.Features.Boxers.Shows;

/// <summary>Where a player chooses how the boxer celebrates, taunts and rages, and what the gloves look like.</summary>
public sealed class UIPerformanceCoordinationPanel : UIPanelActivity
{
    /// <summary>The kind to begin with.</summary>
    public static readonly IntentKey<MotionType> INTENT_FOCUS_TAB = new();

    /// <summary>Whose gloves they are, and how the filter calls them.</summary>
    static readonly (GearBrandType brand, string name)[] _gloveBrands =
        [(GearBrandType.MegapunchBrand, "MagaPunch"), (GearBrandType.JabBrand, "Jab"), (GearBrandType.HookBrand, "Hook"), (GearBrandType.UppercutBrand, "Uppercut")];

    /// <summary>Nothing, of each kind.</summary>
    readonly List<UIPerformanceCoordinationListItem.ViewModel> _default =
        [.. Enum.GetValues<MotionType>().Select(type => new UIPerformanceCoordinationListItem.ViewModel(type))];

    List<UIPerformanceCoordinationListItem.ViewModel> _shown = [];

    public UIRecyclingScrollView _scrollView = null!;

    /// <summary>How many of them the player has.</summary>
    public UILabelHelper _itemCount = null!;
    public UIPerformanceCoordinationDetailPopup _detailPopup = null!;
    public UIPerformanceCoordinationTab[] _tabs = [];

    /// <summary>Filters the looks of gloves.</summary>
    public DropDownList _popupList = null!;

    [Runtime] public MotionType FOCUS_TAB { get; private set; }

    public override void HandleContext(Intent it) => FOCUS_TAB = it.Get(INTENT_FOCUS_TAB);

    public override void OnEnter()
    {
        base.OnEnter();
        _popupList.Clear();
        _popupList.AddItem(StringTable.Instance.GetItem("Scene_EquipManage_AllType_Dropdownmenu"));
        foreach (var (brand, name) in _gloveBrands)
            _popupList.AddItem(StringTable.Instance.GetItem($"Scene_EquipManage_{name}Type_Dropdownmenu"), brand);
        _popupList.value = _popupList.items[0];
        Select(FOCUS_TAB);
    }

    public override void OnExit()
    {
        _detailPopup.Hide();
        base.OnExit();
    }

    /// <summary>After something was put on.</summary>
    public override void Refresh()
    {
        base.Refresh();
        List();
        _detailPopup.Refresh();
    }

    public void Select(MotionType type)
    {
        _detailPopup.Hide();
        FOCUS_TAB = type;
        foreach (var tab in _tabs)
            tab._selected.active = tab.kind == type;
        _popupList.sceneObject.active = type == MotionType.GLOVE_COSTUME;
        List();
        _scrollView.ResetPosition();
    }

    /// <summary>Bound to the filter.</summary>
    public void OnEvent_SortListChanged()
    {
        _detailPopup.Hide();
        List();
        _scrollView.ResetPosition();
    }

    /// <summary>Gloves that belong to nobody always show.</summary>
    bool CheckShowSortedItem(UIPerformanceCoordinationListItem.ViewModel item) =>
        FOCUS_TAB != MotionType.GLOVE_COSTUME || _popupList.data is not GearBrandType brand || item.BrandType == brand || item.BrandType == GearBrandType.None;

    void List()
    {
        var manager = PerformanceCoordinationManager.Instance;
        manager.UpdateOwnInfos();
        _shown =
        [
            .. manager.GetViewModelAll().Where(item => item.ItemMotionType == FOCUS_TAB && item.IS_SHOW).Prepend(_default.Find(item => item.ItemMotionType == FOCUS_TAB)!).Where(CheckShowSortedItem)
                .OrderByDescending(item => item.IsOwned).ThenBy(item => item.Order),
        ];

        var worn = GameManager.player.OrNull()?.characterData?.GetEquippedPerformanceItemID(FOCUS_TAB) ?? 0;
        _shown.ForEach(item => item.IsEquiped = item.ItemID == worn);
        _itemCount.DoRefresh([_shown.Count(item => item.IsOwned), _shown.Count]);
        _scrollView.Initialization(_shown.Count, OnScroll);
        _scrollView.RefreshAll();
    }

    void OnScroll(UIRecyclingListItem row, int index) =>
        row.GetComponent<UIPerformanceCoordinationListItem>()?.Set(_shown.ElementAtOrDefault(index), _detailPopup.Show);
}
