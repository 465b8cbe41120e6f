namespace Game.Features.Gear.Catalogue;

/// <summary>
/// A design of gear in each of its grades: what it can do at its last level, its potentials or what it gains beyond the last grade, and the
/// way to the player's own, to one that can become it, or to where it comes from.
/// </summary>
public sealed class UIGearDesignView : SceneComponent
{
    /// <summary>What the button leads to.</summary>
    enum eButtonStringType
    {
        GearMatch = 0, Upgrade, Shop,
    }

    static readonly string[] BUTTON_LABEL_STRING_KEYS =
        ["Popup_Sponsor_GearDetailPopup_GearMatch_Button", "Popup_Sponsor_GearDetailPopup_Gear_Button", "Popup_Sponsor_GearDetailPopup_Shop_Button"];

    List<GearItemData> _currentGearItemList = [];
    int _currentItemIndex;
    GearItem? _targetItem;
    ShopCategory? _shopCategory;

    public UIGearListItem _gearListItem = null!;
    public UILabel _gearName = null!, _gearRarity = null!, _gearDesc = null!, _labelButton = null!;
    public UILabelHelper _gearLevel = null!;
    public SceneObject _prevButtonObject = null!, _nextButtonObject = null!, _buttonOK = null!, _notAbilityObject = null!;

    /// <summary>A dot for each grade.</summary>
    public UIGearTopRankingListPageNumberToggle[] _gridPageIndicator = [];
    public UIGearOptionContainer _gearOptionView = null!;
    public UIGearPotentialView _gearPotentialView = null!;
    public UIGearUnlockedOption _gearUnlockOption = null!;

    /// <summary>Called before the player leaves for another screen.</summary>
    [Runtime] public Action? onLeave { get; set; }

    /// <param name="only">No way to the other grades.</param>
    public void Show(GearItemData row, bool only = false)
    {
        _currentGearItemList = only ? [row] : GearPotentialPowerManager.GradesOf(row.UniqueUpgradeID);
        _currentItemIndex = Math.Max(0, _currentGearItemList.IndexOf(row));
        InitPopupInfo(_currentGearItemList[_currentItemIndex]);
    }

    public void OnClickPrevArrowButton() => Turn(-1);

    public void OnClickNextArrowButton() => Turn(1);

    public void OnClickOK()
    {
        if (_targetItem != null)
            GotoUpgrade();
        else if (_shopCategory is { } shelf)
            GotoShop(shelf);
        else
            UIPopupShortcut.ShowMaterialDetailPopup(_currentGearItemList[_currentItemIndex]);
    }

    void GotoUpgrade()
    {
        onLeave?.Invoke();
        GameManager.Goto("GearManagementMode", new() { { UIGearManagementPanel.ItemSn, _targetItem!.sn } });
    }

    void GotoShop(ShopCategory shelf)
    {
        onLeave?.Invoke();
        UIMainShopPanel.Open(shelf);
    }

    void Turn(int pages)
    {
        _currentItemIndex = Math.Clamp(_currentItemIndex + pages, 0, _currentGearItemList.Count - 1);
        InitPopupInfo(_currentGearItemList[_currentItemIndex]);
    }

    void InitPopupInfo(GearItemData row)
    {
        _gearListItem.Init(row, 0);
        _gearName.SetTextWithId(row.nameID);
        _gearRarity.text = GearTexts.Kind(row);
        _gearDesc.text = GearTexts.Origin(row);
        _gearLevel.DoRefresh([row.GetMaxLevel()]);
        (_prevButtonObject.active, _nextButtonObject.active) = (_currentItemIndex > 0, _currentItemIndex < _currentGearItemList.Count - 1);
        for (var i = 0; i < _gridPageIndicator.Length; i++)
        {
            _gridPageIndicator[i].sceneObject.active = _currentGearItemList.Count > 1 && i < _currentGearItemList.Count;
            _gridPageIndicator[i].IsPageNumberToggleOn = i == _currentItemIndex;
        }

        // Beyond the last grade nothing new opens; there it gains something at some levels.
        _gearOptionView.Set(row);
        _gearUnlockOption.Set(row, row.GetMaxLevel());
        _gearPotentialView.sceneObject.active = _gearPotentialView.Init(row) && row.rarity < (int)Rarity.OverPower;
        _notAbilityObject.active = !_gearPotentialView.sceneObject.active && !_gearUnlockOption.sceneObject.active;
        InitOKButton(row);
    }

    /// <summary>To the best piece of the design that the player has, else to one that can become it, else to where it is sold or comes from.</summary>
    void InitOKButton(GearItemData row)
    {
        var owned = QuorinsInventory.Instance.GetOwnedGears(gear => gear.UniqueUpgradeID == row.UniqueUpgradeID);
        owned.Sort(GameItemManager.Sort);
        var mine = owned.Find(gear => gear.id == row.itemID) ?? owned.Find(gear => gear.Rarity > row.rarity);
        _targetItem = mine ?? owned.FirstOrDefault();
        _shopCategory = ShopManager.instance.IsForSale(row.itemID);
        _buttonOK.active = _targetItem != null || _shopCategory != null || ItemObtainRouteTable.Instance.GetItemObtainRouteData(row.itemID) != null;
        _labelButton.SetTextWithId(BUTTON_LABEL_STRING_KEYS[(int)(mine != null ? eButtonStringType.GearMatch : _targetItem != null ? eButtonStringType.Upgrade : eButtonStringType.Shop)]);
    }
}
