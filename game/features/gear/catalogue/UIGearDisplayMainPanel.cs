namespace Game.Features.Gear.Catalogue;

/// <summary>All gear and all chips that there are, by what they are for. What the player ever had stands in colour. Below the tabs: what most players wear.</summary>
public sealed class UIGearDisplayMainPanel : UIPanelActivity
{
    List<GearDisplayOrderData> _mainTab = [], _subTab = [];
    List<GearDisplayDetailOrderData> _items = [];
    int _selectedTabID, _selectedSubTabID, _chosen;

    /// <summary>One for each large group, and one for each group within it.</summary>
    public UIGearDisplayTab[] _tabButtons = [], _subTabButtons = [];
    public UIRecyclingScrollView _gearScrollView = null!, _bioScrollView = null!;
    public UILabelHelper _known = null!;
    public UIGearDesignView _design = null!;
    public UIBioGearDetailView _bioGear = null!;
    public UIGearTopRankingListDetailView _ranking = null!;

    /// <summary>A large group is all gear, or all chips.</summary>
    bool IsBio => _mainTab.ElementAtOrDefault(_selectedTabID)?.MinorGroupType is GearDisplayType.Bio_Jab or GearDisplayType.Bio_Hook or GearDisplayType.Bio_Upper;

    UIRecyclingScrollView Tiles => IsBio ? _bioScrollView : _gearScrollView;

    public override void OnEnter()
    {
        base.OnEnter();
        _mainTab = [.. GearDisplayTable.Instance.GearDisplayOrderDictionary.Values.Select(group => group[0])];
        ShowTabs(_tabButtons, _mainTab, row => row.MajorGroupName, SetTab);
        for (var i = 0; i < Math.Min(_mainTab.Count, _tabButtons.Length); i++)
            _tabButtons[i].SetIcon(_mainTab[i].MajorGroupIcon);
        (_bioGear.ClickEquip, _bioGear.ClickUnequip) = (chip => Wear(GearBoxer.Id, chip), chip => Wear(BioGearManager.NOT_EQUIP_CHARACTERID, chip));
        _ranking.InitValues(GearRankManager.instance.IsWaitingState);
        SetTab(0);
    }

    public override void OnExit()
    {
        _ranking.ReleaseAll();
        base.OnExit();
    }

    public override IBackup Backup() => new BackupData(_selectedTabID, _selectedSubTabID, _chosen, _design.ShownItem);

    /// <summary>Whoever comes back from a piece finds it again, in the grade that he looked at.</summary>
    public override void Restore(IBackup? backup)
    {
        base.Restore(backup);
        if (backup is not BackupData before)
            return;

        SetTab(before.mainTabIdx);
        SetSubTab(before.subTabIdx);
        Choose(before.item);
        if (!IsBio && GameItemTable.Instance.GetGear(before.grade) is { } row)
            _design.Show(row);
        if (_items.FindIndex(one => one.GearUniqueID == before.item) is >= 0 and var place && !Tiles.IsInView(place))
            Tiles.MoveTo(place);
    }

    public void OnClickHelp() => UIPopupUtil.ShowHelpPopup(HelpPopupType.GloveDictionary);

    void SetTab(int index)
    {
        _selectedTabID = index;
        _subTab = [.. (GearDisplayTable.Instance.GetGearDisplayOrderDatas(_mainTab[index].MajorGroupID) ?? []).OrderBy(row => row.Order)];
        Check(_tabButtons, index);
        ShowTabs(_subTabButtons, _subTab, row => row.MinorGroupName, SetSubTab);
        SetSubTab(0);
    }

    void SetSubTab(int index)
    {
        _selectedSubTabID = index;
        Check(_subTabButtons, index);
        _items = [.. (GearDisplayTable.Instance.GetGearDisplayDetailOrderDatas(_subTab[index].MinorGroupType) ?? []).OrderBy(row => row.GearDetailOrder)];
        _known.DoRefresh([_items.Count(row => IsKnown(row.GearUniqueID)), _items.Count]);
        (_gearScrollView.panel!.sceneObject.active, _bioScrollView.panel!.sceneObject.active) = (!IsBio, IsBio);
        if (IsBio)
            SetBioDisplay();
        else
            SetGearDisplay();
        Tiles.ResetPosition();
        Choose(_items.FirstOrDefault()?.GearUniqueID ?? 0);
    }

    void SetGearDisplay() => _gearScrollView.Initialization(_items.Count, OnScrollingItem);

    void SetBioDisplay() => _bioScrollView.Initialization(_items.Count, OnScrollingBio);

    void OnScrollingItem(UIRecyclingListItem item, int index)
    {
        if (item.GetComponent<UIGearListItem>() is not { } tile || _items.ElementAtOrDefault(index) is not { } row || GearPotentialPowerManager.BestOf(row.GearUniqueID) is not { } gear)
            return;

        tile.InitDictionary(gear, IsKnown(gear), _ => Choose(row.GearUniqueID));
        tile.SetSelectMark(row.GearUniqueID == _chosen);
    }

    void OnScrollingBio(UIRecyclingListItem item, int index)
    {
        if (item.GetComponent<UIBioGearItem>() is not { } tile || BioGearTable.Instance.GetBioGear(_items.ElementAtOrDefault(index)?.GearUniqueID ?? 0) is not { } row)
            return;

        tile.InitDictionary(row, HasChip(row.BioGearItemID), _ => Choose(row.BioGearItemID));
        tile.SetSelectedMarkObject(row.BioGearItemID == _chosen);
    }

    void Choose(int item)
    {
        _chosen = item;
        var gear = IsBio ? null : GearPotentialPowerManager.BestOf(item);
        _design.sceneObject.active = gear != null;
        if (gear != null)
            _design.Show(gear);
        _bioGear.Open(GearBoxer.Id, IsBio ? BioGearTable.Instance.GetBioGear(item) : null);
        Tiles.RefreshAll();
    }

    void Wear(int boxer, UIBioGearItem chip) => BioGearService.RequestBioEquip(boxer, chip.BioGearData!.BioGearItemID, result =>
    {
        GameItemManager.Told(() => Sounds.Play("Global_UI_Costume_Equip"))(result);
        if (!isGone && sceneObject.isShown)
            Choose(_chosen);
    });

    static void ShowTabs(UIGearDisplayTab[] tabs, List<GearDisplayOrderData> rows, Func<GearDisplayOrderData, string> name, Action<int> onClick)
    {
        for (var i = 0; i < tabs.Length; i++)
        {
            tabs[i].sceneObject.active = i < rows.Count;
            if (i < rows.Count)
                tabs[i].Set(name(rows[i]), i, onClick);
        }
    }

    static void Check(UIGearDisplayTab[] tabs, int index)
    {
        foreach (var tab in tabs)
            tab.GetTab().isChecked = tab.GetTab().tabID == index;
    }

    /// <summary>How many designs and chips the player ever had, of all that stand here.</summary>
    public static (int known, int all) CountKnown()
    {
        List<int> all = [.. GearDisplayTable.Instance.GearDisplayOrderDictionary.Values.SelectMany(group => group)
            .SelectMany(row => GearDisplayTable.Instance.GetGearDisplayDetailOrderDatas(row.MinorGroupType) ?? []).Select(row => row.GearUniqueID).Distinct()];
        return (all.Count(IsKnown), all.Count);
    }

    static bool IsKnown(int id) => BioGearTable.Instance.GetBioGear(id) != null ? HasChip(id) : IsKnown(GearPotentialPowerManager.BestOf(id));

    static bool IsKnown(GearItemData? row) => row != null && QuorinsInventory.IsPurchasedItem(row.itemID);

    static bool HasChip(int id) => BioGearManager.instance.GetBioGearInfo(id) is { } info && (info.item_count > 0 || info.item_level > 0);

    sealed record BackupData(int mainTabIdx, int subTabIdx, int item, int grade) : IBackup;
}
