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

    const int FIRST_ITEM_INDEX = 0;

    List<GearItemData> _currentGearItemList = [];
    GearItemData _gearItemData = null!;
    int _currentItemIndex;
    GearItem? _targetItem;
    bool _hideOKButton;

    /// <summary>The grade gains options at some levels; it has any of them; the design has potentials.</summary>
    bool _hasGearUnlockOption, _setGearUnlockOption, _setGearPotentialGear;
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

    /// <summary>The design in the grade that the player looks at; 0 before he does.</summary>
    public int ShownItem => _currentGearItemList.ElementAtOrDefault(_currentItemIndex)?.itemID ?? 0;

    /// <param name="only">No way to the other grades.</param>
    /// <param name="hideOKButton">No way out: the player is in the middle of something.</param>
    public void Show(GearItemData row, bool only = false, bool hideOKButton = false)
    {
        _hideOKButton = hideOKButton;
        SetGearItemList(row, only);
        InitGearItemData(row);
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
            UIPopupShortcut.ShowMaterialDetailPopup(_gearItemData);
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

    void SetGearItemList(GearItemData row, bool only) => _currentGearItemList = only ? [row] : GearPotentialPowerManager.GradesOf(row.UniqueUpgradeID);

    void InitGearItemData(GearItemData row) => ShowPage(Math.Max(FIRST_ITEM_INDEX, _currentGearItemList.IndexOf(row)));

    void Turn(int pages) => ShowPage(Math.Clamp(_currentItemIndex + pages, FIRST_ITEM_INDEX, _currentGearItemList.Count - 1));

    void ShowPage(int page)
    {
        (_currentItemIndex, _gearItemData) = (page, _currentGearItemList[page]);
        InitPopupInfo(_gearItemData);
    }

    void InitPopupInfo(GearItemData row)
    {
        _gearListItem.Init(row, 0);
        _gearName.SetTextWithId(row.nameID);
        _gearRarity.text = GearTexts.Kind(row);
        _gearDesc.text = GearTexts.Origin(row);
        _gearLevel.DoRefresh([row.GetMaxLevel()]);
        (_prevButtonObject.active, _nextButtonObject.active) = (_currentItemIndex > FIRST_ITEM_INDEX, _currentItemIndex < _currentGearItemList.Count - 1);
        for (var i = 0; i < _gridPageIndicator.Length; i++)
        {
            _gridPageIndicator[i].sceneObject.active = _currentGearItemList.Count > 1 && i < _currentGearItemList.Count;
            _gridPageIndicator[i].IsPageNumberToggleOn = i == _currentItemIndex;
        }

        // Beyond the last grade nothing new opens; there it gains something at some levels.
        _gearOptionView.Set(row);
        (_hasGearUnlockOption, _setGearUnlockOption, _setGearPotentialGear) = (row.rarity >= (int)Rarity.OverPower, SetGearUnlockOption(row), _gearPotentialView.Init(row));
        _gearPotentialView.sceneObject.active = _setGearPotentialGear && !_hasGearUnlockOption;
        _notAbilityObject.active = !_gearPotentialView.sceneObject.active && !_setGearUnlockOption;
        InitOKButton(row);
    }

    /// <returns>False for a design that gains nothing.</returns>
    bool SetGearUnlockOption(GearItemData row)
    {
        _gearUnlockOption.Set(row, row.GetMaxLevel());
        return _gearUnlockOption.sceneObject.active;
    }

    /// <summary>To the best piece of the design that the player has, else to one that can become it, else to where it is sold or comes from.</summary>
    void InitOKButton(GearItemData row)
    {
        var owned = QuorinsInventory.GetOwnedGears(gear => gear.UniqueUpgradeID == row.UniqueUpgradeID);
        owned.Sort(GameItemManager.Sort);
        var mine = owned.Find(gear => gear.id == row.itemID) ?? owned.Find(gear => gear.Rarity > row.rarity);
        _targetItem = mine ?? owned.FirstOrDefault();
        _shopCategory = ShopManager.instance.IsForSale(row.itemID);
        var isGearPossessed = mine != null;
        _buttonOK.active = !_hideOKButton && (_targetItem != null || _shopCategory != null || ItemObtainRouteTable.Instance.GetItemObtainRouteData(row.itemID) != null);
        _labelButton.SetTextWithId(BUTTON_LABEL_STRING_KEYS[(int)(isGearPossessed ? eButtonStringType.GearMatch : _targetItem != null ? eButtonStringType.Upgrade : eButtonStringType.Shop)]);
    }
}
