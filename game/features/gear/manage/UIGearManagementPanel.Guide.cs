namespace Game.Features.Gear.Manage;

/// <summary>Hints at worn gear that could go beyond its grades, or that has a better twin in the bag.</summary>
public partial class UIGearManagementPanel
{
    static readonly string[] _equipGearGuideLabels =
        ["Scene_Gear_EquipGearGuide_CanHighRarityGlovesEquip", "Scene_Gear_EquipGearGuide_CanHighRarityProtectEquip", "Scene_Gear_EquipGearGuide_CanOverPowerGlovesEquip"];

    /// <summary>What a hint is about.</summary>
    enum eEquipGearGuideType
    {
        Gloves = 0, Protects, OverPower,
    }

    /// <summary>Tells of a place for gear, and frames it.</summary>
    public SceneObject _mountingGuideObject = null!, _guidePlace = null!;
    public UILabel _equipGearGuideLabel = null!;

    /// <summary>The coach has shown him how gloves grow: one thing after the other.</summary>
    static bool KnowsTheScreen => Mode is GearManagementMode && OutGameTutorialManager.instance.IsOutGameCompleteTutorial(TutorialTable.GearLesson);

    void SetGuideLabelVisibility()
    {
        // A new one stands as long as the first.
        _mountingGuideObject.active = false;
        if (!IsGear)
            return;

        if (CheckOverPowerGear() is { } ready)
            ShowMountingGuide(ready, eEquipGearGuideType.OverPower);
        else if (CheckHigherRarityGear() is { } lower)
            ShowMountingGuide(lower, _currentMenuType == eMenuMode.GLOVE_MODE ? eEquipGearGuideType.Gloves : eEquipGearGuideType.Protects);
    }

    IEnumerable<UIGloveSlotItem> WornHere => (_currentMenuType == eMenuMode.ARMOR_MODE ? _armorSlot : _gloveSlot).gloveSlotList.Where(slot => !slot.IsSlotEmpty);

    /// <summary>The first that could go beyond all grades.</summary>
    UIGloveSlotItem? CheckOverPowerGear() => WornHere.FirstOrDefault(slot => GearOverPowerManager.CanGearOverPower(slot.slotGlove));

    /// <summary>The rarest of those that have a twin of a higher grade.</summary>
    UIGloveSlotItem? CheckHigherRarityGear() => WornHere.Where(slot => HasBetterTwin(slot.slotGlove!.GearItemData!)).MaxBy(slot => slot.slotGlove!.Rarity);

    /// <summary>One that nobody wears.</summary>
    static bool HasBetterTwin(GearItemData worn) => Gears.Exists(gear => gear.GearItemData is { } row && row.mainOptionType == worn.mainOptionType && row.nameID == worn.nameID
        && row.rarity > worn.rarity && AccountDataManager.UserData?.IsAnyEquipGear(gear.sn) == false);

    void ShowMountingGuide(UIGloveSlotItem place, eEquipGearGuideType type)
    {
        _equipGearGuideLabel.SetTextWithId(_equipGearGuideLabels[(int)type], GearTexts.Place(place.slotIndex));
        _mountingGuideObject.active = true;
        _guidePlace.transform.position = place.transform.position;
    }
}
