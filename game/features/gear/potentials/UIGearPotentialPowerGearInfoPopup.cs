namespace Game.Features.Gear.Potentials;

/// <summary>A design of gear in each of its grades: what it can do at its last level, and which potentials it may get.</summary>
public sealed class UIGearPotentialPowerGearInfoPopup : UIPopupActivity
{
    public const string NAME = "GearPotentialPowerGearInfoPopup";

    public static readonly IntentKey<GearItemData> INTENT_GEAR_ITEM_DATA = new();

    /// <summary>The arrows to the other grades are missing then.</summary>
    public static readonly IntentKey<bool> INTENT_SHOW_ONLY_THIS_ITEM = new();

    List<GearItemData> _currentGearItemList = [];
    int _currentItemIndex;
    GearItem? _targetItem;

    public UIGearListItem _gearListItem = null!;
    public UILabel _gearName = null!, _kind = null!, _gearDesc = null!;
    public UILabelHelper _gearLevel = null!;
    public SceneObject _prevButtonObject = null!, _nextButtonObject = null!, _buttonOK = null!;
    public UIGearOptionView _gearOptionView = null!;
    public UIGearUnlockedOption _gearUnlockOption = null!;

    GearItemData Row => _currentGearItemList[_currentItemIndex];

    public override void OnCreate(Intent it)
    {
        if (it.Get(INTENT_GEAR_ITEM_DATA) is not { } row)
        {
            OnCancel();
            return;
        }

        _currentGearItemList = it.Get(INTENT_SHOW_ONLY_THIS_ITEM) ? [row] : GearPotentialPowerManager.GradesOf(row.UniqueUpgradeID);
        _currentItemIndex = Math.Max(0, _currentGearItemList.IndexOf(row));
        Show();
    }

    public void OnClickPrevArrowButton() => Turn(-1);

    public void OnClickNextArrowButton() => Turn(1);

    /// <summary>Goes to the best piece that the player has of it.</summary>
    public void GotoUpgrade()
    {
        OnCancel();
        GameManager.Goto("GearManagementMode", new() { { UIGearManagementPanel.ItemSn, _targetItem!.sn } });
    }

    public override void OnClose()
    {
    }

    void Turn(int pages)
    {
        _currentItemIndex = Math.Clamp(_currentItemIndex + pages, 0, _currentGearItemList.Count - 1);
        Show();
    }

    void Show()
    {
        var row = Row;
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
    }
}
