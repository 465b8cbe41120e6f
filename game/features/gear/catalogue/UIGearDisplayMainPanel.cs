namespace Game.Features.Gear.Catalogue;

/// <summary>All gear that there is, by what it is for. What the player ever had stands in colour. Below the tabs: what most players wear.</summary>
public sealed class UIGearDisplayMainPanel : UIPanelActivity
{
    List<List<GearDisplayOrderData>> _mainTab = [];
    List<GearDisplayOrderData> _subTab = [];
    List<GearItemData> _items = [];
    int _selectedTabID, _selectedSubTabID;
    GearItemData? _chosen;

    public UITabButton[] _tabButtons = [], _subTabButtons = [];
    public UIRecyclingScrollView _gearScrollView = null!;
    public UILabelHelper _known = null!;
    public UIGearDesignView _design = null!;
    public UIGearTopRankingListDetailView _ranking = null!;

    public override void OnEnter()
    {
        base.OnEnter();
        _mainTab = [.. GearDisplayTable.Items.Values];
        for (var i = 0; i < _tabButtons.Length; i++)
        {
            var tab = i;
            _tabButtons[i].sceneObject.active = i < _mainTab.Count;
            _tabButtons[i].onTrigger = _ => SetTab(tab);
            _tabButtons[i].SetButtonText(i < _mainTab.Count ? StringTable.Instance.GetItem(_mainTab[i][0].MajorGroupName) : "");
        }

        _ranking.InitValues();
        SetTab(_selectedTabID, _selectedSubTabID);
    }

    void SetTab(int tab, int sub = 0)
    {
        (_selectedTabID, _selectedSubTabID) = (tab, sub);
        _subTab = [.. _mainTab[tab].OrderBy(row => row.Order)];
        for (var i = 0; i < _tabButtons.Length; i++)
            _tabButtons[i].isChecked = i == tab;
        for (var i = 0; i < _subTabButtons.Length; i++)
        {
            var index = i;
            _subTabButtons[i].sceneObject.active = i < _subTab.Count;
            _subTabButtons[i].isChecked = i == sub;
            _subTabButtons[i].onTrigger = _ => SetTab(tab, index);
            _subTabButtons[i].SetButtonText(i < _subTab.Count ? StringTable.Instance.GetItem(_subTab[i].MinorGroupName) : "");
        }

        SetGearDisplay();
    }

    void SetGearDisplay()
    {
        _items = [.. (GearDisplayTable.Instance.GetGearDisplayDetailOrderDatas(_subTab[_selectedSubTabID].MinorGroupType) ?? [])
            .OrderBy(row => row.GearDetailOrder).Select(row => GearPotentialPowerManager.BestOf(row.GearUniqueID)).OfType<GearItemData>()];
        _chosen = _items.FirstOrDefault();
        _known.DoRefresh([_items.Count(IsKnown), _items.Count]);
        _gearScrollView.Initialization(_items.Count, OnScrollingItem);
        Choose(_chosen);
    }

    void OnScrollingItem(UIRecyclingListItem entry, int index)
    {
        if (entry.GetComponent<UIGearListItem>() is not { } tile || _items.ElementAtOrDefault(index) is not { } row)
            return;

        tile.Init(row, 0);
        tile.SetGrey(!IsKnown(row));
        tile.SetSelectMark(row == _chosen);
        tile.onClick = _ => Choose(row);
    }

    void Choose(GearItemData? row)
    {
        _chosen = row;
        _design.sceneObject.active = row != null;
        if (row != null)
            _design.Show(row);
        _gearScrollView.RefreshAll();
    }

    static bool IsKnown(GearItemData row) => QuorinsInventory.IsPurchasedItem(row.itemID);
}
