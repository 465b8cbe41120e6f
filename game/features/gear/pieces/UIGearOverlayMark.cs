namespace Game.Features.Gear.Pieces;

/// <summary>What stands over the picture of a piece: its level, and whether it is new, locked, changed or able to go further.</summary>
public sealed class UIGearOverlayMark : SceneComponent
{
    const string CONDITION_LIST_ITEM_UNLOCK_LEVEL = "GearPotentialToolTip_ConditionListItem_PotenUnlockLevel";

    GearItem? _gearItem;
    int _selectedCharacterId;

    public UINotificationIcon? iconNew;
    public SceneObject? _iconOverPower, _lockMark, _expMark;

    /// <summary>The player has put coins or tickets into its options.</summary>
    public SceneObject? _changeGearMark;
    public UILabelHelper? _expLabel;

    public UILabelHelper? _normalLevel;
    public SceneObject? _normalLevelGroup, _normalMax;

    /// <summary>In place of the plain level where a sponsor lifts it.</summary>
    public UILabelHelper? _sponsorLevel;
    public SceneObject? _sponsorLevelGroup, _sponsorMax;

    /// <param name="showNew">Not on a boxer's own places: what is new is found in lists.</param>
    public void Init(GearItem item, int charId, decimal addRate, bool showNew)
    {
        (_gearItem, _selectedCharacterId) = (item, charId);
        sceneObject.active = true;
        RefreshLevel();
        InitNewIcon(showNew);
        RefreshOverPowerIcon(item);
        RefreshExpMark(addRate);
        RefreshLockMark();
        RefreshIconChangeMark();
    }

    public void Hide() => sceneObject.active = false;

    public void RefreshLevel()
    {
        if (_gearItem is not { } gear)
            return;

        var hasSponsor = gear.GetBrandLevel(_selectedCharacterId) > 0;
        _normalLevelGroup?.active = !hasSponsor;
        _sponsorLevelGroup?.active = hasSponsor;
        _normalMax?.active = GameItemManager.IsMaxLevel(gear);
        _sponsorMax?.active = GameItemManager.IsMaxLevel(gear);
        _normalLevel?.SetTextWithId("Common_Number", [gear.level]);
        _sponsorLevel?.DoRefresh([gear.GetTotalLevel(_selectedCharacterId)]);
    }

    /// <summary>The badge goes once the player has touched the piece.</summary>
    public void ClickItem() => iconNew?.OnClick();

    public void RefreshLockMark() => _lockMark?.active = _gearItem is { NotMaterial: true };

    /// <summary>Takes the piece as it is now, if it is the one shown.</summary>
    public void RefreshLockMark(GearItem item)
    {
        if (item.sn != _gearItem?.sn)
            return;

        _gearItem = item;
        RefreshLockMark();
    }

    /// <summary>Only the level that a condition asks for.</summary>
    public void SetTooltipStyle(int level)
    {
        sceneObject.active = true;
        new[] { _lockMark, _changeGearMark, iconNew?.sceneObject, _iconOverPower, _expMark, _normalMax }.SafeSetActives(false);
        _normalLevelGroup?.active = true;
        _sponsorLevelGroup?.active = false;
        _normalLevel?.SetTextWithId(CONDITION_LIST_ITEM_UNLOCK_LEVEL, [level]);
    }

    void InitNewIcon(bool show)
    {
        iconNew?.sceneObject.active = show;
        if (_gearItem?.GearItemData is not { } row)
            return;

        // No list shows it as new any more: the player has seen it where it is worn. What lies in his bag stays news: an opponent's piece may have its number.
        if (!show && AccountDataManager.UserData?.IsAnyEquipGear(_gearItem.sn) == true)
            NotificationManager.Equipments.Reset(_gearItem);
        if (!show || iconNew == null)
            return;

        iconNew.Format(row.gearItemType, row.mainOptionType, _gearItem.sn);
        iconNew.Refresh();
    }

    void RefreshOverPowerIcon(GearItem gear) => _iconOverPower?.active = GearOverPowerManager.CanGearOverPower(gear);

    void RefreshIconChangeMark() => _changeGearMark?.active = _gearItem is { ChangedId: not 0 };

    void RefreshExpMark(decimal addRate)
    {
        _expMark?.active = addRate > 1;
        _expLabel?.DoRefresh([MathExt.Integer((double)(addRate * 100))]);
    }
}
