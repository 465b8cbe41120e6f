namespace Game.Features.Gear.Manage;

/// <summary>
/// All that a boxer can wear or use, kind by kind, beside him and what he has on already. A click on that opens it at the left, to compare
/// it with what is chosen in the list.
/// </summary>
public partial class UIGearManagementPanel : UIPanelActivity, IBackable
{
    public static readonly IntentKey<int> CHARACTER_ID = new();

    /// <summary>A number of <see cref="eMenuMode"/>.</summary>
    public static readonly IntentKey<int> GEAR_TAP_MENU = new();

    /// <summary>The piece to show.</summary>
    public static readonly IntentKey<long> ItemSn = new();

    /// <summary>By menu: the page of the help that tells of it.</summary>
    static readonly int[] HelpPages = [1, 1, 7, 5, 6];

    static readonly eSortOrder[] SortOrderGloveMap = [eSortOrder.GLOVE_ALL, eSortOrder.GLOVE_MEGAPUNCH, eSortOrder.GLOVE_JAB, eSortOrder.GLOVE_HOOK, eSortOrder.GLOVE_UPPERCUT, eSortOrder.GRADE_ASC];
    static readonly eSortOrder[] SortOrderArmorMap = [eSortOrder.ARMOR_ALL, eSortOrder.ARMOR_HP, eSortOrder.ARMOR_DEF, eSortOrder.GRADE_ASC];

    static readonly BioGearManager.eBioRarity[] SortOrderBioGearMap = Enum.GetValues<BioGearManager.eBioRarity>();

    /// <summary>Which buttons stand below the list.</summary>
    enum eMenuButtonControllerType
    {
        TYPE_SELL_MODE = 0, TYPE_SHORTCUT_MODE, TYPE_BIO_MODE,
    }

    eMenuMode _currentMenuType;

    /// <summary>The filters get their entries: that is no choice of the player.</summary>
    bool _isFilling;
    long _wanted;
    VipData? _sponsor;
    OmegaLaboratoryData? _omega;
    BioGearItemData? _bioGear;

    public UIGearBoxerBar _boxer = null!;
    public UIGearSlot _gloveSlot = null!, _armorSlot = null!;
    public UIItemSlotItem[] _itemSlots = [];

    /// <summary>By <see cref="eMenuMode"/>.</summary>
    public UITabButton[] _menuButton = [];

    /// <summary>Whatever belongs to gear, to sponsors and powers, and to chips.</summary>
    public SceneObject[] _menuButtonController = [];
    public UILabel _buttonControllerLabel = null!;

    /// <summary>Each keeps what the player chose while he looks at other things.</summary>
    public DropDownList _sortGloveOrder = null!, _sortArmorOrder = null!, _sortBioGearOrder = null!;
    public UILabelHelper _inventoryCount = null!;
    public UIGearManagePanel _scrollGearPanel = null!;
    public UIRecyclingScrollView _sponsorItems = null!, _omegaItems = null!, _bioGearScrollView = null!;

    /// <summary>Only chips that suit the boxer.</summary>
    public UIToggle _bioCollectionToggle = null!;
    public UILabelHelper _bioInventoryCount = null!, _buttonCollectionLevel = null!;

    /// <summary>What the boxer has on, and what is chosen in the list.</summary>
    public UIGearDetailSheet leftView = null!, rightView = null!;

    protected static List<GearItem> Gears => [.. (QuorinsInventory.GetItems(GameItemCategory.GEAR) ?? []).OfType<GearItem>().Where(gear => gear.GearItemData != null)];

    /// <summary>The mode keeps the menu for the next visit.</summary>
    static GearScreenMode? Mode => GameManager.curGameMode as GearScreenMode;

    bool IsGear => _currentMenuType is eMenuMode.GLOVE_MODE or eMenuMode.ARMOR_MODE;

    public override void HandleContext(Intent it)
    {
        if (it.Get(CHARACTER_ID) is > 0 and var boxer)
            GearBoxer.Look(boxer);
        _currentMenuType = it.Contains(GEAR_TAP_MENU) ? (eMenuMode)it.Get(GEAR_TAP_MENU) : Mode?.menuMode ?? eMenuMode.GLOVE_MODE;
        _wanted = it.Get(ItemSn) is > 0 and var sn ? sn : GearBoxer.Piece;
        _bioGear = it.Get(BioGearManager.BIOGEAR_DATA_STRING) ?? BioGearTable.Instance.GetBioGear((Mode as GearManagementMode)?.BioGearID ?? 0) ?? _bioGear;
        (Mode as GearManagementMode)?.ResetModeItemData();
        if (it.Contains(BioGearManager.BIOGEAR_DATA_STRING))
            _currentMenuType = eMenuMode.BIO_MODE;
        if (GameItemManager.GetGearItemFromSn(it.Get(ItemSn)) is { } named)
            _currentMenuType = named.GearType == GearItemType.ARMOR ? eMenuMode.ARMOR_MODE : eMenuMode.GLOVE_MODE;
    }

    public override void OnEnter()
    {
        base.OnEnter();
        leftView._gear.Bind(EquipGear, UnEquipGlove);
        rightView._gear.Bind(EquipGear, UnEquipGlove);
        foreach (var view in new[] { leftView._bioGear, rightView._bioGear })
            (view.ClickEquip, view.ClickUnequip) = (EquipItem, UnEquipItem);
        for (var i = 0; i < _menuButton.Length; i++)
        {
            var menu = (eMenuMode)i;
            _menuButton[i].onTrigger = _ => SetMenu(menu);
        }

        GameItemManager.instance.RequestRefreshGloves(() =>
        {
            OnSettingGearManagementPanel();
            Refresh();
        });
        OnSettingGearManagementPanel();
        SetMenu(_currentMenuType);
    }

    public override void OnExit()
    {
        StopMountingGuide();
        AccountDataManager.InitViewCharacter();
        base.OnExit();
    }

    /// <summary>The back key first closes what is open at the left.</summary>
    public bool Back() => leftView.OnEventBack();

    /// <summary>Bound to the filter, too.</summary>
    public override void Refresh()
    {
        if (_isFilling || GearBoxer.Data is not { } boxer)
            return;

        leftView.OnEventBack();
        _boxer.Refresh();
        var news = GameItemManager.GetNewGears();
        RefreshSlots(boxer, news);
        _inventoryCount.DoRefresh([Gears.Count, QuorinsInventory.Instance.InventoryMaxCount]);
        switch (_currentMenuType)
        {
            case eMenuMode.VIP_MODE: OnRefreshVipList(boxer); break;
            case eMenuMode.OMEGA_MODE: OnRefreshOmegaList(boxer); break;
            case eMenuMode.BIO_MODE: OnRefreshBioGearList(boxer); break;
            default: OnRefreshGearList(news); break;
        }
    }

    void RefreshSlots(BaseCharacterData boxer, HashSet<GearItem> news)
    {
        _gloveSlot.RefreshSlot(boxer.ID, news, slot => OnClickWorn(slot.slotGlove, eMenuMode.GLOVE_MODE));
        _armorSlot.RefreshSlot(boxer.ID, news, slot => OnClickWorn(slot.slotGlove, eMenuMode.ARMOR_MODE));
        foreach (var slot in _itemSlots)
            slot.Init(boxer, OnClickItemSlot);
    }

    void OnRefreshVipList(BaseCharacterData boxer)
    {
        List<VipData> sponsors = [.. VipTable.Items.Values.OrderBy(row => row.VIPID)];
        _sponsor ??= VipTable.Instance.GetVipData(boxer.PresetData.equip_vipid) ?? sponsors[0];
        Fill<UISponsorItem, VipData>(_sponsorItems, sponsors, (item, row) => item.SetItem(boxer, row, row == _sponsor, chosen => Choose(ref _sponsor, chosen)));
        ShowRight(_sponsor);
    }

    void OnRefreshOmegaList(BaseCharacterData boxer)
    {
        List<OmegaLaboratoryData> sets = [.. GearSetTable.Instance.sortedGearSetList.Select(set => OmegaLaboratoryTable.Instance.Get(set.ID)).OfType<OmegaLaboratoryData>()];
        _omega ??= OmegaLaboratoryTable.Instance.Get(boxer.EquippedOmegaSet?.set_id ?? 0) ?? sets.MaxBy(set => UIOmegaSetPanel.RarityOf(set.OmegaSetID));
        Fill<UIOmegaItem, OmegaLaboratoryData>(_omegaItems, sets, (item, row) => item.SetItem(boxer, row, row == _omega, chosen => Choose(ref _omega, chosen)));
        ShowRight(_omega);
    }

    void OnRefreshGearList(HashSet<GearItem> news)
    {
        var currentSortOrder = (_currentMenuType == eMenuMode.ARMOR_MODE ? _sortArmorOrder : _sortGloveOrder).data is eSortOrder chosen ? chosen : eSortOrder.GLOVE_ALL;
        var kind = GetGearShopType(currentSortOrder);
        List<GearItem> shown = [.. Gears.Where(gear => IsListed(gear) && IsOfMenu(gear) && (kind == null || gear.GearItemData!.mainOptionType == kind))];
        var room = QuorinsInventory.Instance.InventoryMaxCount;
        var more = InventoryCostTable.Instance.GetNextItem(room);
        _scrollGearPanel.RefreshItems(currentSortOrder == eSortOrder.GRADE_ASC ? [.. Sort(shown, []).OrderBy(gear => gear.Rarity)] : Sort(shown, news), _wanted, OnGearItemClick,
            more == null ? null : (more.Price, PurchaseInventory), room - Gears.Count);
        ShowRight(_scrollGearPanel.currentItem);
        _wanted = 0;
    }

    public void SetMenu(eMenuMode menu)
    {
        _currentMenuType = menu;
        Mode?.SetMenuMode(menu);
        if (menu == eMenuMode.BIO_MODE)
            OutGameTutorialManager.instance.Check(CheckTimingType.BUTTON_BIO);
        for (var i = 0; i < _menuButton.Length; i++)
        {
            _menuButton[i].isChecked = i == (int)menu;
            _menuButton[i].sceneObject.active = (eMenuMode)i switch
            {
                eMenuMode.VIP_MODE => UIItemSlotItem.IsOpen(UIItemSlotItem.eSlotType.SPONSOR),
                eMenuMode.OMEGA_MODE => UIItemSlotItem.IsOpen(UIItemSlotItem.eSlotType.OMEGA),
                _ => true,
            };
        }

        SetMenuController(IsGear ? eMenuButtonControllerType.TYPE_SELL_MODE : menu == eMenuMode.BIO_MODE ? eMenuButtonControllerType.TYPE_BIO_MODE : eMenuButtonControllerType.TYPE_SHORTCUT_MODE);
        (_sortGloveOrder.sceneObject.active, _sortArmorOrder.sceneObject.active, _sortBioGearOrder.sceneObject.active) =
            (menu == eMenuMode.GLOVE_MODE, menu == eMenuMode.ARMOR_MODE, menu == eMenuMode.BIO_MODE);
        (_sponsorItems.sceneObject.active, _omegaItems.sceneObject.active) = (menu == eMenuMode.VIP_MODE, menu == eMenuMode.OMEGA_MODE);
        _buttonControllerLabel.SetTextWithId(menu == eMenuMode.OMEGA_MODE ? "Scene_EquipManage_OmegaLaboratoryEffect_GoToCollection" : "Scene_EquipManage_Sponsor_GoToCollection");
        HelpPrefabTabManager.instance.SetHelpPrefabTabIndex(HelpPages[(int)menu]);

        // What he tried on under another menu comes off.
        GearBoxer.Look();
        Refresh();
        SetGuideLabelVisibility();
    }

    public virtual void OnSell() => GameManager.Goto("GearSellMode");

    public void OnGearMaterial() => UIGearGradeUpMaterialPopup.Show();

    public void OnCollectionPanel() => GameManager.Goto("BioCollectionMode");

    public void OnClickShortcut()
    {
        if (_currentMenuType == eMenuMode.OMEGA_MODE)
            OnClickOmega();
        else
            OnClickSponser();
    }

    public void PurchaseInventory()
    {
        if (InventoryCostTable.Instance.GetNextItem(QuorinsInventory.Instance.InventoryMaxCount) is { } next)
        {
            UIPopupShortcut.ShowInventoryPurchasePopup(StringTable.Instance.GetItem("Popup_GlovesInvenExpend_PurchaseGuide_Title"),
                StringTable.Instance.Format("Popup_GlovesInvenExpend_PurchaseGuide_Desc", next.DeltaCount) ?? "", next.Price, Refresh);
        }
        else
            UIPopupUtil.ShowCommonPopupWithStringID("Popup_GlovesInvenExpend_UnlockLimited_Title", "Popup_GlovesInvenExpend_UnlockLimited_Desc", isOK: true, null);
    }

    static void OnClickOmega() => UIGearLaboratoryPanel.OpenOmegaSets();

    static void OnClickSponser() => GameManager.Goto("SponsorManage");

    /// <summary>All of the player's gear has a place here.</summary>
    protected virtual bool IsListed(GearItem gear) => true;

    /// <summary>New pieces first, then the rarest; those for the same punch stand together.</summary>
    static List<GearItem> Sort(List<GearItem> gears, HashSet<GearItem> news) => [.. gears.OrderByDescending(news.Contains).ThenByDescending(gear => gear.Rarity)
        .ThenBy(gear => gear.GearItemData!.mainOptionType).ThenByDescending(gear => gear.level).ThenBy(gear => gear.id).ThenBy(gear => gear.sn)];

    bool IsOfMenu(GearItem gear) => gear.GearType == (_currentMenuType == eMenuMode.ARMOR_MODE ? GearItemType.ARMOR : GearItemType.GLOVE);

    void SetMenuController(eMenuButtonControllerType type)
    {
        for (var i = 0; i < _menuButtonController.Length; i++)
            _menuButtonController[i].active = i == (int)type;
    }

    /// <summary>None for all kinds.</summary>
    static MainOptionType? GetGearShopType(eSortOrder order) => order switch
    {
        eSortOrder.GLOVE_ALL or eSortOrder.ARMOR_ALL or eSortOrder.GRADE_ASC => null,
        <= eSortOrder.GLOVE_UPPERCUT => MainOptionType.Megapunch + (order - eSortOrder.GLOVE_MEGAPUNCH),
        _ => MainOptionType.HP + (order - eSortOrder.ARMOR_HP),
    };

    /// <summary>The filters say how much there is of each kind.</summary>
    void OnSettingGearManagementPanel()
    {
        _isFilling = true;
        OnSettingGloveCategory();
        OnSettingArmorCategory();
        Fill(_sortBioGearOrder, [(eSortOrder.GLOVE_ALL.GetCategoryName(), null), .. SortOrderBioGearMap.Select(rarity => (GetBioRarityName(rarity), (object?)rarity))]);
        _isFilling = false;
    }

    void OnSettingGloveCategory() => Fill(_sortGloveOrder, SortOrderGloveMap.Select(NameOf));

    void OnSettingArmorCategory() => Fill(_sortArmorOrder, SortOrderArmorMap.Select(NameOf));

    (string, object?) NameOf(eSortOrder order)
    {
        var count = GetGearShopType(order) is { } type ? CheckItemCount(type) : 0;
        return ($"{order.GetCategoryName()}{(count > 0 ? $" ({count})" : "")}", order);
    }

    static string GetBioRarityName(BioGearManager.eBioRarity rarity) => GearTexts.Grade((int)rarity);

    static void Fill(DropDownList list, IEnumerable<(string name, object? data)> entries)
    {
        var (chosen, all) = (list.data, entries.ToList());
        list.Clear();
        foreach (var (name, data) in all)
            list.AddItem(name, data);
        list.value = all.FirstOrDefault(entry => Equals(entry.data, chosen), all[0]).name;
    }

    int CheckItemCount(MainOptionType type) => Gears.Count(gear => IsListed(gear) && gear.GearItemData!.mainOptionType == type);

    /// <summary>Those that the player has first, then those that suit the boxer.</summary>
    void OnRefreshBioGearList(BaseCharacterData boxer)
    {
        var chips = BioGearManager.instance;
        List<BioGearItemData> shown = [.. Enum.GetValues<BioGearManager.eBioRarity>().Reverse().Where(rarity => _sortBioGearOrder.data is not BioGearManager.eBioRarity only || rarity == only)
            .SelectMany(BioGearManager.GetRarityBioGearList).Where(row => !_bioCollectionToggle.value || row.Suits(boxer.ID))
            .OrderByDescending(row => chips.GetBioGearInfo(row.BioGearItemID)?.item_level > 0).ThenByDescending(row => row.Suits(boxer.ID))];
        _bioGear = shown.Find(row => row.BioGearItemID == _bioGear?.BioGearItemID) ?? shown.Find(row => row == chips.GetEquippedBioGearData(boxer.ID)) ?? shown.FirstOrDefault();
        Fill<UIBioGearManageListItem, BioGearItemData>(_bioGearScrollView, shown, (item, row) =>
        {
            item.InitBioGear(row, boxer.ID, chip => Choose(ref _bioGear, chip.BioGearData));
            item.SetSelectedMarkObject(row == _bioGear);
            item._indicatorObject?.active = CoreTaskIndicatorManager.instance.IsIndicated(CoreTaskIndicatorSetListData.eConditionType.BioGearUnlock)
                && chips.GetBioGearInfo(row.BioGearItemID) is { item_level: 0 } && chips.CheckEnoughBioGear(row.BioGearItemID);
        });
        ShowRight(_bioGear);
        SetBioInvenCount(boxer.ID);
        var archive = BioGearCollectionManager.instance;
        _buttonCollectionLevel.DoRefresh([Math.Min(archive.BioChipTotalLevel, archive.BioChipMaxLevel), archive.BioChipMaxLevel]);
    }

    void SetBioInvenCount(int boxer)
    {
        if (_bioCollectionToggle.value)
            _bioInventoryCount.DoRefresh([BioGearManager.instance.GetActivatedCharacterBioGearCount(boxer), BioGearManager.GetCharacterBioGearDataList(boxer).Count]);
        else
            _bioInventoryCount.DoRefresh([BioGearManager.instance.GetActivatedBioGearCount(), BioGearTable.Items.Count]);
    }

    static void Fill<TItem, TRow>(UIRecyclingScrollView list, List<TRow> rows, Action<TItem, TRow> fill) where TItem : SceneComponent =>
        list.Initialization(rows.Count, (entry, index) =>
        {
            if (index < rows.Count && entry.GetComponent<TItem>() is { } item)
                fill(item, rows[index]);
        });

    void Choose<T>(ref T field, T chosen)
    {
        field = chosen;
        Refresh();
    }

    /// <summary>The boxer tries gloves on while the player looks at them.</summary>
    void OnGearItemClick(GearItem gear)
    {
        ShowRight(gear);
        GearBoxer.TryOn(gear);
    }

    void ShowRight(object? item)
    {
        GearBoxer.Piece = (item as GearItem)?.sn ?? GearBoxer.Piece;
        _gloveSlot.OnSlotMode();
        rightView.Open(GearBoxer.Id, item, Refresh);
    }

    /// <summary>What is on opens at the left; an empty place leads to what fits.</summary>
    void OnClickWorn(object? item, eMenuMode menu)
    {
        if (item != null)
            leftView.Open(GearBoxer.Id, item, Refresh);
        else if (_currentMenuType != menu)
            SetMenu(menu);
    }

    void OnClickItemSlot(UIItemSlotItem slot) => OnClickWorn(slot.item, slot._slotType.MenuOf());
}
