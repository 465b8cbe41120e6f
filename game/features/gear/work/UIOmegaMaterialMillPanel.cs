namespace Game.Features.Gear.Work;

/// <summary>Makes materials out of others, and takes them apart again.</summary>
public sealed class UIOmegaMaterialMillPanel : UIPanelActivity
{
    public enum eTab
    {
        Production = 0, Decomposing,
    }

    const int MAX_LIMIT = 9999;

    eTab _curTabType;
    List<GearMaterialData> _shown = [];
    GearMaterialData? _selectedItem;
    int _countMultiply = 1, _choice;

    public UITabButton[] _tabs = [];
    public DropDownList _popupList = null!;
    public UIRecyclingScrollView _inventoryScrollView = null!;
    public SceneObject _inventoryEmptyLabelObject = null!;

    /// <summary>The chosen material and what it takes, or what comes out of it.</summary>
    public SceneObject _body = null!;
    public UIGearMaterialListItem _item = null!;
    public UILabel _name = null!, _caption = null!;
    public UILabelHelper _countLabel = null!;
    public GearMaterialLine[] _lines = [];

    /// <summary>Where any of several materials will do, the next one.</summary>
    public SceneObject _change = null!;
    public UIPriceItem _produce = null!, _dismantle = null!;

    OmegaMaterialCraftData? Recipe => _selectedItem is { } item ? RecipeOf(item) : null;

    /// <summary>What a single one takes or gives.</summary>
    List<CraftingItemData> Lines
    {
        get
        {
            if (Recipe is not { } recipe)
                return [];

            var (all, isChoice) = _curTabType == eTab.Production ? (recipe.MaterialItemList, recipe.IsMaterialSwappable) : (recipe.DismantleItemList, recipe.IsDismantleSwappable);
            return isChoice ? [all[_choice % all.Count]] : all;
        }
    }

    int Most => _selectedItem is not { } item ? 1 : Math.Clamp(
        _curTabType == eTab.Decomposing ? QuorinsInventory.GetItemCount(item.itemID) : Lines.Min(line => QuorinsInventory.GetItemCount(line.itemId) / Math.Max(1, line.value)), 1, MAX_LIMIT);

    public override void OnEnter()
    {
        base.OnEnter();
        _popupList.Clear();
        foreach (var tab in GearMaterialTable.Instance.MaterialTabList.Where(tab => tab.IsMaterialMillMenu).OrderBy(tab => tab.Order))
            _popupList.AddItem(StringTable.Instance.GetItem(tab.TabName), tab.MaterialType);
        _popupList.value = _popupList.items[0];
        for (var i = 0; i < _tabs.Length; i++)
        {
            var tab = (eTab)i;
            _tabs[i].onTrigger = _ => OnClickTab(tab);
        }

        OnClickTab(eTab.Production);
    }

    /// <summary>Bound to the filter, too.</summary>
    public override void Refresh()
    {
        var filter = _popupList.data is eMaterialType type ? type : eMaterialType.All;
        _shown = [.. GearMaterialTable.Items.Values.Where(row => filter == eMaterialType.All || row.MaterialType == filter).Where(IsOffered).OrderBy(row => row.Order)];
        if (_selectedItem == null || !_shown.Contains(_selectedItem))
            (_selectedItem, _countMultiply) = (_shown.Find(row => CanMake(row)) ?? _shown.FirstOrDefault(), 1);
        _inventoryEmptyLabelObject.active = _shown.Count == 0;
        _inventoryScrollView.Initialization(_shown.Count, (entry, index) =>
        {
            if (entry.GetComponent<UIGearMaterialListItem>() is not { } item)
                return;

            item.SetGearMaterialInfo(_shown[index], QuorinsInventory.GetItemCount(_shown[index].itemID), OnClickItem);
            item.IS_LIST_ITEM_SELECTED = _shown[index] == _selectedItem;
        });
        _inventoryScrollView.RefreshAll();
        ShowChosen();
    }

    public void OnClickCountMinus() => SetCount(_countMultiply - 1);

    public void OnClickCountPlus() => SetCount(_countMultiply + 1);

    public void OnClickCountMax() => SetCount(Most);

    public void OnClickMaterialChangeButton()
    {
        _choice++;
        SetCount(1);
    }

    public void OnClickProduction()
    {
        if (Lines.TrueForAll(line => QuorinsInventory.GetItemCount(line.itemId) >= line.value * _countMultiply))
            Pay(Recipe!.CraftPrice, isCash => GameItemService.RequestGearMaterialCrafting(_selectedItem!.itemID, _countMultiply, Lines, isCash, AfterMill));
        else
            "FeedbackToast_NotEnoughResources".ShowToast();
    }

    public void OnClickDecomposing() =>
        Pay(Recipe!.DismantlePrice, isCash => GameItemService.RequestGearMaterialDecomposing(_selectedItem!.itemID, _countMultiply, Lines, isCash, AfterMill));

    void OnClickTab(eTab tab)
    {
        (_curTabType, _selectedItem, _choice) = (tab, null, 0);
        for (var i = 0; i < _tabs.Length; i++)
            _tabs[i].isChecked = i == (int)tab;
        Refresh();
    }

    void OnClickItem(GearMaterialData row)
    {
        (_selectedItem, _countMultiply, _choice) = (row, 1, 0);
        Refresh();
    }

    void SetCount(int count)
    {
        _countMultiply = Math.Clamp(count, 1, Most);
        ShowChosen();
    }

    void ShowChosen()
    {
        _body.active = _selectedItem != null;
        if (_selectedItem is not { } item || Recipe is not { } recipe)
            return;

        var isMade = _curTabType == eTab.Production;
        _item.SetGearMaterialInfo(item, QuorinsInventory.GetItemCount(item.itemID), null);
        _name.SetTextWithId(item.nameID);
        _caption.SetTextWithId(isMade ? "Scene_Gear_Takes" : "Scene_OmegaMill_Gives");
        _countLabel.DoRefresh([_countMultiply]);
        var lines = Lines;
        for (var i = 0; i < _lines.Length; i++)
        {
            if (lines.ElementAtOrDefault(i) is not { } line)
                _lines[i].Show(null);
            else if (isMade)
                _lines[i].Show(new(line.itemId, line.value * _countMultiply));
            else
                _lines[i].ShowGain(line.itemId, line.value * _countMultiply);
        }

        _change.active = isMade ? recipe.IsMaterialSwappable : recipe.IsDismantleSwappable;
        (_produce.sceneObject.active, _dismantle.sceneObject.active) = (isMade, !isMade);
        _produce.SetPrice(recipe.CraftPrice.itemType, recipe.CraftPrice.value * _countMultiply);
        _dismantle.SetPrice(recipe.DismantlePrice.itemType, recipe.DismantlePrice.value * _countMultiply);
    }

    /// <summary>Whoever has too little gold may pay diamonds.</summary>
    void Pay(CraftingItemData price, Action<bool> request)
    {
        var amount = price.value * _countMultiply;
        if (price.itemType != RewardTypes.REWARD_CASH)
            ResourceShortage.CheckSoftCurrency(amount, () => request(false), () => request(true));
        else if (UIPopupShortcut.CheckMoney(amount, price.itemType))
            request(true);
    }

    void AfterMill(QuorinsResult result, List<RewardItem>? made) => GameItemManager.Told(() =>
    {
        Sounds.Play("Global_UI_Costume_Equip");
        if (made is [{ } first, ..])
            "FeedbackToast_MaterialMade".ShowToast(first.VALUE, StringTable.Instance.GetItem(GameItemTable.Instance.GetItemData(first.ID)?.nameID ?? ""));
        if (!isGone && sceneObject.isShown)
            Refresh();
    })(result);

    bool IsOffered(GearMaterialData row) => RecipeOf(row) is { } recipe
        && (_curTabType == eTab.Production ? recipe.isCraftable : recipe.isDismantlable && QuorinsInventory.GetItemCount(row.itemID) > 0);

    bool CanMake(GearMaterialData row) => _curTabType == eTab.Decomposing
        || RecipeOf(row) is { IsMaterialSwappable: false } recipe && recipe.MaterialItemList.TrueForAll(line => QuorinsInventory.GetItemCount(line.itemId) >= line.value);

    static OmegaMaterialCraftData? RecipeOf(GearMaterialData row) => GearMaterialTable.Instance.OmegaMaterialCraftList.Find(recipe => recipe.itemID == row.itemID);
}

/// <summary>A material in a list, with how many of it the player has.</summary>
public sealed class UIGearMaterialListItem : SceneComponent
{
    /// <summary>Longer numbers don't fit on a tile.</summary>
    const int MostShown = 999;

    Action<GearMaterialData>? _onClick;
    GearMaterialData? _currentGearMaterialData;

    public UIGearMaterial _gearMaterial = null!;
    public SceneObject _selectedImageObject = null!;

    [Runtime]
    public bool IS_LIST_ITEM_SELECTED
    {
        get => _selectedImageObject.active;
        set => _selectedImageObject.active = value;
    }

    public void SetGearMaterialInfo(GearMaterialData row, int count, Action<GearMaterialData>? callback)
    {
        (_currentGearMaterialData, _onClick) = (row, callback);
        sceneObject.name = $"Material{row.itemID}";
        _gearMaterial.Set(row, null);
        _gearMaterial.UpdateItemCount(count);
        if (count > MostShown)
            _gearMaterial._materialItemCount?.Text = $"{MostShown}+";
        IS_LIST_ITEM_SELECTED = false;
    }

    public void OnClickListItem()
    {
        if (_currentGearMaterialData != null)
            _onClick?.Invoke(_currentGearMaterialData);
    }
}
