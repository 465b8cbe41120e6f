namespace Game.Features.Gear.Catalogue;

/// <summary>A design of gear in each of its grades: what it can do at its last level, where the player has it, and the way to it.</summary>
public sealed class UIGearDesignView : SceneComponent
{
    List<GearItemData> _currentGearItemList = [];
    int _currentItemIndex;
    GearItem? _targetItem;

    public UIGearListItem _gearListItem = null!;
    public UILabel _gearName = null!, _kind = null!, _gearDesc = null!;
    public UILabelHelper _gearLevel = null!;
    public SceneObject _prevButtonObject = null!, _nextButtonObject = null!, _buttonOK = null!, _routes = null!;
    public UIGearOptionView _gearOptionView = null!;
    public UIGearUnlockedOption _gearUnlockOption = null!;

    /// <summary>Called before the player leaves for his own piece.</summary>
    [Runtime] public Action? onLeave { get; set; }

    /// <param name="only">No way to the other grades.</param>
    public void Show(GearItemData row, bool only = false)
    {
        _currentGearItemList = only ? [row] : GearPotentialPowerManager.GradesOf(row.UniqueUpgradeID);
        _currentItemIndex = Math.Max(0, _currentGearItemList.IndexOf(row));
        Refresh();
    }

    public void OnClickPrevArrowButton() => Turn(-1);

    public void OnClickNextArrowButton() => Turn(1);

    /// <summary>Goes to the best piece that the player has of it.</summary>
    public void GotoUpgrade()
    {
        onLeave?.Invoke();
        GameManager.Goto("GearManagementMode", new() { { UIGearManagementPanel.ItemSn, _targetItem!.sn } });
    }

    public void OnClickRoutes() => UIMaterialGuideViewPopup.Show(_currentGearItemList[_currentItemIndex]);

    void Turn(int pages)
    {
        _currentItemIndex = Math.Clamp(_currentItemIndex + pages, 0, _currentGearItemList.Count - 1);
        Refresh();
    }

    void Refresh()
    {
        var row = _currentGearItemList[_currentItemIndex];
        _gearListItem.Init(row, 0);
        _gearName.SetTextWithId(row.nameID);
        _kind.text = GearTexts.Kind(row);
        _gearDesc.SetTextWithId(row.descID);
        _gearLevel.DoRefresh([row.GetMaxLevel()]);
        _gearOptionView.Set(row);
        _gearUnlockOption.Set(row, row.GetMaxLevel());
        (_prevButtonObject.active, _nextButtonObject.active) = (_currentItemIndex > 0, _currentItemIndex < _currentGearItemList.Count - 1);

        var owned = _currentGearItemList.SelectMany(grade => QuorinsInventory.FindAll(grade.itemID) ?? []).OfType<GearItem>().ToList();
        owned.Sort(GameItemManager.Sort);
        _targetItem = owned.FirstOrDefault();
        _buttonOK.active = _targetItem != null;
        _routes.active = _targetItem == null && ItemObtainRouteTable.Instance.GetItemObtainRouteData(row.itemID) != null;
    }
}
