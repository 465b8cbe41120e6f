/*
 * Lets the player pick a material and a count, then asks the server to make it or take it apart.
 * Tab and filter decide which rows are offered, a click sets the selected material, and the count
 * buttons change the multiplier. Each such change ends in a redraw of the panel, which PanelData
 * switches between its three views. The recipe lines behind the limit, the stock check and the
 * request are read back from the slots, so the slots must be filled first. When the answer
 * arrives, AfterMill draws everything anew from the inventory.
 */
namespace Game.Features.Gear.Work;

/// <summary>Makes materials out of others, and takes them apart again.</summary>
public sealed class UIOmegaMaterialMillPanel : UIPanelActivity
{
    public enum eTab
    {
        /// <summary>
        /// The tab buttons' tabID is cast to these numbers and compared with them, so a changed
        /// order would open the wrong tab.
        /// </summary>
        List = 0, Decomposing, Pruduction,
    }

    /// <summary>
    /// Caps the count, and stands in as the limit when no slot holds a recipe line.
    /// </summary>
    const int MAX_LIMIT = 9999;

    eTab _curTabType;
    List<GearMaterialData> _shown = [];
    GearMaterialData? _selectedItem;
    int _countMultiply = 1;

    /// <summary>The first one is open at the start.</summary>
    public UITabButton[] _tabDataArr = [];
    public DropDownList _popupList = null!;
    public UIRecyclingScrollView _inventoryScrollView = null!;
    public SceneObject _inventoryEmptyLabelObject = null!;

    public PanelData _panelData = null!;

    /// <summary>
    /// Falls back to All when the chosen entry carries no material type, so the list is then left
    /// unfiltered.
    /// </summary>
    eMaterialType _popupListData => _popupList.data is eMaterialType type ? type : eMaterialType.All;

    /// <summary>
    /// Looked up anew on each read, so it follows the selection. Null without a selection or when
    /// the material has no recipe.
    /// </summary>
    OmegaMaterialCraftData? _craftingTableData => _selectedItem is { } item ? RecipeOf(item) : null;

    /// <summary>
    /// Every tab but Pruduction yields the decomposition slots, List too.
    /// </summary>
    IEnumerable<UIUpgradeMaterialItem> Items => _curTabType == eTab.Pruduction ? _panelData.productionMaterialItemArr : _panelData.decompositionResultItemArr;

    /// <summary>Whether so many can be made of what the player has.</summary>
    bool HasAll => _selectedMaterialCraftingDataList.TrueForAll(line => QuorinsInventory.GetItemCount(line.itemId) >= line.value * _countMultiply);

    /// <summary>What a single one takes or gives.</summary>
    List<CraftingItemData> _selectedMaterialCraftingDataList => [.. Items.Select(item => item.CraftingData).OfType<CraftingItemData>()];

    /// <summary>
    /// Taking apart is limited by how many are owned, making by the scarcest ingredient. With lines
    /// of 3 and 2, and 10 and 5 owned, 10 / 3 gives 3 and 5 / 2 gives 2, so the limit is 2. It
    /// never falls below 1, even when nothing can be made, which is why HasAll is asked separately.
    /// </summary>
    int Most => Math.Clamp(_curTabType == eTab.Decomposing ? QuorinsInventory.GetItemCount(_selectedItem?.itemID ?? 0)
        : _selectedMaterialCraftingDataList.Select(line => QuorinsInventory.GetItemCount(line.itemId) / Math.Max(1, line.value)).DefaultIfEmpty(MAX_LIMIT).Min(), 1, MAX_LIMIT);

    public override void OnEnter()
    {
        base.OnEnter();
        _popupList.Clear();
        // The material type goes along as the entry's data, where _popupListData reads it back.
        foreach (var tab in GearMaterialTable.Instance.MaterialTabList.Where(tab => tab.IsMaterialMillMenu).OrderBy(tab => tab.Order))
            _popupList.AddItem(StringTable.Instance.GetItem(tab.TabName), tab.MaterialType);
        _popupList.value = _popupList.items[0];
        foreach (var button in _tabDataArr)
            button.onTrigger = tab =>
            {
                OnClickTab((eTab)tab.tabID);
                _inventoryScrollView.ResetPosition();
            };
        // Comes last because it draws the list, which needs the filter chosen above.
        OnClickTab((eTab)_tabDataArr[0].tabID);
    }

    public override IBackup Backup() => new BackupData(_curTabType, _popupList.value, _selectedItem, _countMultiply);

    /// <summary>Whoever comes back finds his tab, and his material if there is still some.</summary>
    public override void Restore(IBackup? backup)
    {
        if (backup is not BackupData before)
            return;

        // The order matters: the tab click clears the selection and draws with this filter,
        // IsOffered then judges by the restored tab, and the item click sets the count to 1, so
        // the count is restored last.
        _popupList.value = before.Filter;
        OnClickTab(before.Tab);
        if (before.Item is not { } item || !IsOffered(item))
            return;

        OnClickItem(item);
        // Clamped to today's stock: a saved count of 5 with 3 left to take apart becomes 3.
        SetCount(before.Count);
    }

    /// <summary>Bound to the filter.</summary>
    public void OnChangeFilter()
    {
        _selectedItem = null;
        Refresh();
        _inventoryScrollView.ResetPosition();
    }

    public override void Refresh()
    {
        // The list goes first because it may drop a selection that is no longer offered, and the
        // panel must not draw that one.
        RefreshInventoryUI();
        RefreshPanelUI();
    }

    void RefreshInventoryUI()
    {
        _shown = [.. GearMaterialTable.Items.Values.Where(row => _popupListData == eMaterialType.All || row.MaterialType == _popupListData).Where(IsOffered).OrderBy(row => row.Order)];

        // The last one is gone. Nothing takes its place by itself: whoever clicks once more must not take something else apart.
        if (_selectedItem != null && !_shown.Contains(_selectedItem))
            (_selectedItem, _countMultiply) = (null, 1);
        _inventoryEmptyLabelObject.active = _shown.Count == 0;
        _inventoryScrollView.Initialization(_shown.Count, (entry, index) =>
        {
            if (entry.GetComponent<UIGearMaterialListItem>() is not { } item)
                return;

            item.SetGearMaterialInfo(_shown[index], QuorinsInventory.GetItemCount(_shown[index].itemID), OnClickItem);
            // Set on each call, marked or not, so an entry that is used for another row doesn't
            // keep its old mark.
            item.IS_LIST_ITEM_SELECTED = _shown[index] == _selectedItem;
        });
        _inventoryScrollView.RefreshAll();
    }

    public void OnClickProductionCountMinus() => SetCount(_countMultiply - 1);

    public void OnClickProductionCountPlus() => SetCount(_countMultiply + 1);

    public void OnClickProductionCountMax() => SetCount(Most);

    public void OnClickDecomposingCountMinus() => SetCount(_countMultiply - 1);

    public void OnClickDecomposingCountPlus() => SetCount(_countMultiply + 1);

    public void OnClickDecomposingCountMax() => SetCount(Most);

    public void OnClickProduction()
    {
        // The count is at least 1 even when ingredients are missing, so the stock is checked again
        // before anything is paid.
        if (HasAll)
            Pay(_craftingTableData!.CraftPrice, isCash => GameItemService.RequestGearMaterialCrafting(_selectedItem!.itemID, _countMultiply, _selectedMaterialCraftingDataList, isCash, AfterMill));
        else
            "FeedbackToast_NotEnoughResources".ShowToast();
    }

    /// <summary>
    /// Needs no stock check like the one for making: IsOffered lists only materials that are owned,
    /// and SetCount keeps the count within that number.
    /// </summary>
    public void OnClickDecomposing() =>
        Pay(_craftingTableData!.DismantlePrice, isCash => GameItemService.RequestGearMaterialDecomposing(_selectedItem!.itemID, _countMultiply, _selectedMaterialCraftingDataList, isCash, AfterMill));

    /// <summary>
    /// Sets the tab before the redraw, since IsOffered and Items both depend on it. The selection
    /// goes because the new tab may not offer it.
    /// </summary>
    void OnClickTab(eTab tab)
    {
        (_curTabType, _selectedItem) = (tab, null);
        foreach (var button in _tabDataArr)
            button.isChecked = button.tabID == (int)tab;
        Refresh();
    }

    /// <summary>Among all materials it tells where to get more.</summary>
    void OnClickItem(GearMaterialData row)
    {
        if (_curTabType == eTab.List)
        {
            UIPopupShortcut.ShowMaterialDetailPopup(row);
            return;
        }

        (_selectedItem, _countMultiply) = (row, 1);
        // The list is redrawn along with the panel, so that the selection mark moves to the
        // clicked row.
        Refresh();
    }

    /// <summary>Another material than before may be there less often.</summary>
    void OnClickMaterialChangeButton() => SetCount(1);

    void SetCount(int count)
    {
        // With a limit of 4, a request for 5 gives 4 and one for 0 gives 1. Only the panel is
        // redrawn, as the list doesn't show the count.
        _countMultiply = Math.Clamp(count, 1, Most);
        RefreshPanelUI();
    }

    void RefreshPanelUI()
    {
        if (_selectedItem is not { } item || _craftingTableData is not { } recipe)
        {
            // With an empty list there is nothing to click.
            _panelData.Toggle(eTab.List);
            _panelData.notSelectItemObject.active = _shown.Count > 0;
            return;
        }

        _panelData.Toggle(_curTabType);
        // Must run before HasAll is read below, which takes its recipe lines from these slots.
        foreach (var (slot, index) in Items.Select((slot, index) => (slot, index)))
            slot.SetMaterialUI(recipe, _countMultiply, index, OnClickMaterialChangeButton);
        if (_curTabType == eTab.Pruduction)
        {
            _panelData.ShowProduction(item, _countMultiply, recipe.CraftPrice);
            _panelData.productionBtn.IsEnabled = HasAll;
        }
        else
            _panelData.ShowDecomposition(item, _countMultiply, recipe.DismantlePrice);
    }

    /// <summary>Whoever has too little gold may pay diamonds.</summary>
    void Pay(CraftingItemData price, Action<bool> request)
    {
        // The recipe's price is for one piece: 200 each for 3 pieces makes 600.
        var amount = price.value * _countMultiply;
        // The flag handed to the request is its isCash. A soft price can end in either value, a
        // cash price only in true, and when CheckMoney refuses, no request is made.
        if (!RewardTypes.IsCash(price.itemType))
            ResourceShortage.CheckSoftCurrency(amount, () => request(false), () => request(true));
        else if (UIPopupShortcut.CheckMoney(amount, price.itemType))
            request(true);
    }

    void AfterMill(QuorinsResult result, List<RewardItem>? made) => GameItemManager.Told(() =>
    {
        Sounds.Play("Global_UI_Costume_Equip");
        if (made is { Count: > 0 })
            ToastCommonRewardIcon.Create([.. made.Select(reward => new GameItemReward(reward.TYPE, reward.ID, reward.VALUE))]).ShowCommonRewardIcon();
        // Sound and reward toast come even after the player has left; only the redraw needs the
        // panel to be there still.
        if (isGone || !sceneObject.isShown)
            return;

        // Of what is left there may be fewer than were chosen.
        Refresh();
        // With 10 owned and 6 taken apart, Refresh keeps the selection and the count of 6, and
        // this brings it down to the 4 that are left.
        SetCount(_countMultiply);
    })(result);

    /// <summary>
    /// List offers every row. Making offers whatever is craftable, even when ingredients are
    /// missing, while taking apart also asks for at least one in stock.
    /// </summary>
    bool IsOffered(GearMaterialData row) => _curTabType == eTab.List || RecipeOf(row) is { } recipe
        && (_curTabType == eTab.Pruduction ? recipe.isCraftable : recipe.isDismantlable && QuorinsInventory.GetItemCount(row.itemID) > 0);

    /// <summary>How many materials the player could make now, of all that the mill makes.</summary>
    public static (int makeable, int all) CountMakeable()
    {
        // Each recipe is judged by itself for a single piece, so two recipes that want the same
        // last ingredient both count as makeable.
        var recipes = GearMaterialTable.Items.Values.Where(row => RecipeOf(row)?.isCraftable == true).ToList();
        return (recipes.Count(HasMaterials), recipes.Count);
    }

    /// <summary>Some recipes take any one of several things, the others all of them.</summary>
    static bool HasMaterials(GearMaterialData row)
    {
        // With lines of 5 A or 5 B and only 5 A owned, a swappable recipe passes and a fixed one
        // fails. Without any lines the swappable one fails and the fixed one passes.
        return RecipeOf(row) is { } recipe && (recipe.IsMaterialSwappable ? recipe.MaterialItemList.Exists(HasEnough) : recipe.MaterialItemList.TrueForAll(HasEnough));

        static bool HasEnough(CraftingItemData line) => QuorinsInventory.GetItemCount(line.itemId) >= line.value;
    }

    static OmegaMaterialCraftData? RecipeOf(GearMaterialData row) => GearMaterialTable.Instance.OmegaMaterialCraftList.Find(recipe => recipe.itemID == row.itemID);

    /// <summary>
    /// Filter is the text of the drop-down entry, as that is what its value takes back.
    /// </summary>
    sealed record BackupData(eTab Tab, string Filter, GearMaterialData? Item, int Count) : IBackup;
}

/// <summary>The chosen material: what it takes, or what comes out of it.</summary>
public sealed class PanelData : SceneComponent
{
    /// <summary>Where nothing is to be made or taken apart.</summary>
    public SceneObject notSelectItemObject = null!;
    public SceneObject productionPanelObject = null!, decompositionPanelObject = null!;
    public UIGearMaterialListItem productionResultItem = null!, decompositionCurrentItem = null!;
    public UILabel productionLabel = null!, decompositionCurrentItemNameLabel = null!;
    public UILabelHelper productionCountLabel = null!, decompositionCountLabel = null!;

    /// <summary>What goes into the mill, and what comes out of it.</summary>
    public UIProductionBaseItem[] productionMaterialItemArr = [];
    public UIDecompositionMaterialItem[] decompositionResultItemArr = [];
    public UIPriceItem productionBtn = null!, decompositionBtn = null!;

    /// <summary>
    /// All three views are turned off first, so just one is left on. List has no view of its own
    /// and gets the one for no selection.
    /// </summary>
    public void Toggle(UIOmegaMaterialMillPanel.eTab tab)
    {
        TurnOffAll();
        (tab switch
        {
            UIOmegaMaterialMillPanel.eTab.Pruduction => productionPanelObject,
            UIOmegaMaterialMillPanel.eTab.Decomposing => decompositionPanelObject,
            _ => notSelectItemObject,
        }).active = true;
    }

    public void ShowProduction(GearMaterialData item, int count, CraftingItemData price) =>
        Show(item, count, price, productionResultItem, productionLabel, productionCountLabel, productionBtn);

    public void ShowDecomposition(GearMaterialData item, int count, CraftingItemData price) =>
        Show(item, count, price, decompositionCurrentItem, decompositionCurrentItemNameLabel, decompositionCountLabel, decompositionBtn);

    void TurnOffAll() => notSelectItemObject.active = productionPanelObject.active = decompositionPanelObject.active = false;

    static void Show(GearMaterialData item, int count, CraftingItemData price, UIGearMaterialListItem tile, UILabel name, UILabelHelper howMany, UIPriceItem button)
    {
        // Shows how many are owned; the chosen count stands in its own label.
        tile.SetGearMaterialInfo(item, QuorinsInventory.GetItemCount(item.itemID), null);
        name.SetTextWithId(item.nameID);
        howMany.DoRefresh([count]);
        // The same product that Pay charges, so the two must change together.
        button.SetPrice(price.itemType, price.value * count);
    }
}
