namespace Game.Features.Gear.Manage;

/// <summary>All gear of the player beside the boxer who wears it.</summary>
public sealed class UIGearManagementPanel : UIPanelActivity
{
    public static readonly IntentKey<int> CHARACTER_ID = new();
    public static readonly IntentKey<int> GEAR_TAP_MENU = new();
    public static readonly IntentKey<long> ItemSn = new();

    static readonly MainOptionType[] _punches = [MainOptionType.Megapunch, MainOptionType.Power_Jab, MainOptionType.Power_Hook, MainOptionType.Power_Uppercut];
    static readonly MainOptionType[] _guards = [MainOptionType.HP, MainOptionType.DEF];
    static readonly Dictionary<MainOptionType, string> _names = new()
    {
        { MainOptionType.Megapunch, "MagaPunch" }, { MainOptionType.Power_Jab, "Jab" }, { MainOptionType.Power_Hook, "Hook" },
        { MainOptionType.Power_Uppercut, "Uppercut" }, { MainOptionType.HP, "HP" }, { MainOptionType.DEF, "Def" },
    };

    GearItem? _chosen;
    bool _isChoosingPlace;
    eMenuMode _menu;

    public UIGearBoxerBar _boxer = null!;
    public GearPlace[] _places = [];

    /// <summary>Gloves and armour.</summary>
    public UITabButton[] _tabs = [];
    public DropDownList _filter = null!;
    public UILabelHelper _count = null!;
    public UIGearGrid _grid = null!;
    public UIGearDetailView _detail = null!;
    public SceneObject _more = null!;

    static IEnumerable<GearItem> Gears => (QuorinsInventory.GetItems(GameItemCategory.GEAR) ?? []).OfType<GearItem>().Where(gear => gear.GearItemData != null);

    public override void HandleContext(Intent it)
    {
        if (it.Get(CHARACTER_ID) is > 0 and var boxer)
            GearBoxer.Look(boxer);
        _menu = (eMenuMode)it.Get(GEAR_TAP_MENU) == eMenuMode.ARMOR_MODE ? eMenuMode.ARMOR_MODE : eMenuMode.GLOVE_MODE;
        _chosen = GameItemManager.GetGearItemFromSn(GearBoxer.Piece);
        if (GameItemManager.GetGearItemFromSn(it.Get(ItemSn)) is { } named)
            (_chosen, _menu) = (named, named.GearType == GearItemType.ARMOR ? eMenuMode.ARMOR_MODE : eMenuMode.GLOVE_MODE);
    }

    public override void OnEnter()
    {
        base.OnEnter();
        GearBoxer.Look();
        _detail.Bind(OnWear, OnTakeOff);
        for (var i = 0; i < _tabs.Length; i++)
        {
            var menu = (eMenuMode)i;
            _tabs[i].onTrigger = _ => Open(menu);
        }

        Open(_menu);
    }

    public override void OnExit()
    {
        AccountDataManager.InitViewCharacter();
        base.OnExit();
    }

    /// <summary>Bound to the filter, too.</summary>
    public override void Refresh()
    {
        if (GearBoxer.Data is not { } boxer)
            return;

        _isChoosingPlace = false;
        _boxer.Refresh();
        var news = GameItemManager.GetNewGears();
        foreach (var place in _places)
            place.Show(boxer.ID, news, OnClickPlace);

        var shown = Gears.Where(gear => gear.GearType == (_menu == eMenuMode.ARMOR_MODE ? GearItemType.ARMOR : GearItemType.GLOVE))
            .Where(gear => _filter.data is not MainOptionType type || gear.GearItemData!.mainOptionType == type).ToList();
        shown.Sort(GameItemManager.Sort);
        shown = [.. shown.OrderByDescending(news.Contains)];
        _chosen = shown.Find(gear => gear.sn == _chosen?.sn) ?? shown.Find(gear => boxer.IsEquippedGear(gear)) ?? shown.FirstOrDefault();
        GearBoxer.Piece = _chosen?.sn ?? 0;
        _grid.Show(shown, gear => gear.sn == _chosen?.sn, Choose);
        _count.DoRefresh([Gears.Count(), QuorinsInventory.Instance.InventoryMaxCount]);
        _more.active = InventoryCostTable.Instance.GetNextItem(QuorinsInventory.Instance.InventoryMaxCount) != null;
        _detail.Open(boxer.ID, _chosen);
    }

    /// <summary>A piece changed.</summary>
    public void OnRefreshGearItem(GearItem changed) => _grid.Refresh();

    public void OnClickSell() => GameManager.Goto("GearSellMode", new() { { UIGearManagementPanel.GEAR_TAP_MENU, (int)_menu } });

    public void OnClickMore()
    {
        if (InventoryCostTable.Instance.GetNextItem(QuorinsInventory.Instance.InventoryMaxCount) is { } next)
            UIPopupShortcut.ShowInventoryPurchasePopup(StringTable.Instance.GetItem("Scene_Gear_More_Title"),
                StringTable.Instance.Format("Scene_Gear_More_Desc", next.DeltaCount) ?? "", next.Price, Refresh);
    }

    void Open(eMenuMode menu)
    {
        _menu = menu;
        for (var i = 0; i < _tabs.Length; i++)
            _tabs[i].isChecked = i == (int)menu;

        _filter.Clear();
        _filter.AddItem(StringTable.Instance.GetItem("Scene_EquipManage_AllType_Dropdownmenu"));
        foreach (var type in menu == eMenuMode.ARMOR_MODE ? _guards : _punches)
        {
            var count = Gears.Count(gear => gear.GearItemData!.mainOptionType == type);
            _filter.AddItem($"{StringTable.Instance.GetItem($"Scene_EquipManage_{_names[type]}Type_Dropdownmenu")}{(count > 0 ? $" ({count})" : "")}", type);
        }

        // Another value refreshes by itself.
        if (_filter.value != _filter.items[0])
            _filter.value = _filter.items[0];
        else
            Refresh();
    }

    void Choose(GearItem gear)
    {
        _chosen = gear;
        GearBoxer.Piece = gear.sn;
        _grid.Refresh();
        _detail.Open(GearBoxer.Id, gear);
        LightPlaces(false);
    }

    /// <summary>Where a piece can only go to one place, it goes there; else the player says which.</summary>
    void OnWear(GearItem gear)
    {
        if (GameItemManager.CanEquip(gear, GearBoxer.Id) is { ok: false, toastKey: var why })
        {
            why?.ShowToast();
            return;
        }

        var places = PlacesFor(gear);
        if (places.Count == 1)
            Wear(gear, places[0].place);
        else
        {
            LightPlaces(true);
            "FeedbackToast_ChooseGearPlace".ShowToast();
        }
    }

    /// <summary>A glove takes the place of the one for the same punch.</summary>
    List<GearPlace> PlacesFor(GearItem gear)
    {
        var fitting = _places.Where(place => place.IsOpen && GearPlaces.IsFor(place.place, gear.GearItemData)).ToList();
        var same = fitting.Find(place => gear.GearType == GearItemType.GLOVE && place.Worn is { } worn && GearAdvice.SamePunch(worn, gear));
        return same != null ? [same] : fitting.Find(place => place.Worn == null) is { } empty ? [empty] : fitting;
    }

    void LightPlaces(bool on)
    {
        _isChoosingPlace = on;
        var fitting = on && _chosen != null ? PlacesFor(_chosen) : [];
        foreach (var place in _places)
            place.isLit = fitting.Contains(place);
    }

    void OnClickPlace(GearPlace place)
    {
        if (_isChoosingPlace && place.isLit && _chosen != null)
            Wear(_chosen, place.place);
        else if (place.Worn is { } worn)
        {
            _chosen = worn;
            Open(worn.GearType == GearItemType.ARMOR ? eMenuMode.ARMOR_MODE : eMenuMode.GLOVE_MODE);
        }
        else
            Open(place.place is GearSlotType.ARMOR_SLOT1 or GearSlotType.ARMOR_SLOT2 ? eMenuMode.ARMOR_MODE : eMenuMode.GLOVE_MODE);
    }

    void Wear(GearItem gear, GearSlotType place)
    {
        if (gear.GearType != GearItemType.GLOVE || GameItemManager.CheckGloveCost(gear.sn, place, GearBoxer.Id))
            GameItemManager.instance.RequestEquipGearSlot(GearBoxer.Id, place, gear.sn, (result, _) => AfterChange(result));
    }

    void OnTakeOff(GearItem gear)
    {
        if (GearBoxer.Data?.GetEquippedGearSlotFromSn(gear.sn) is { } slot)
            GameItemManager.instance.RequestReleaseGearSlot(GearBoxer.Id, (GearSlotType)slot.SlotIdx, (result, _) => AfterChange(result));
    }

    void AfterChange(QuorinsResult result) => GameItemManager.Told(() =>
    {
        Sounds.Play("Global_UI_Costume_Equip");
        if (!isGone && sceneObject.isShown)
            Refresh();
    })(result);
}
