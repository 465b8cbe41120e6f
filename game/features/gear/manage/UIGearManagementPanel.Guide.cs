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

    /// <summary>Designs of the gear that nobody wears, by what they are for.</summary>
    readonly Dictionary<MainOptionType, List<GearItemData>> _equalNameGearMap = [];

    UpgradableGearData? _upgradableGearData;
    OverPowerGearData? _overPowerGearData;

    /// <summary>Tells of a place for gear, and frames it.</summary>
    public SceneObject _mountingGuideObject = null!, _guidePlace = null!;
    public UILabel _equipGearGuideLabel = null!;

    void SetEqualNameGearMap(bool isContainerClear)
    {
        if (isContainerClear)
            _equalNameGearMap.Clear();
        if (_equalNameGearMap.Count > 0)
            return;

        foreach (var designs in Gears.Where(gear => AccountDataManager.UserData?.IsAnyEquipGear(gear.sn) == false).Select(gear => gear.GearItemData!).Distinct().GroupBy(row => row.mainOptionType))
            _equalNameGearMap[designs.Key] = [.. designs];
    }

    void SetGuideLabelVisibility()
    {
        // A new one stands as long as the first.
        _mountingGuideObject.active = false;
        if (IsGear && (CheckOverPowerGear() || CheckHigherRarityGear()))
            ShowMountingGuide(_currentMenuType == eMenuMode.GLOVE_MODE, _overPowerGearData != null);
    }

    IEnumerable<UIGloveSlotItem> WornHere => (_currentMenuType == eMenuMode.ARMOR_MODE ? _armorSlot : _gloveSlot).gloveSlotList.Where(slot => !slot.IsSlotEmpty);

    /// <summary>The first that could go beyond all grades.</summary>
    bool CheckOverPowerGear()
    {
        _overPowerGearData = WornHere.FirstOrDefault(slot => GearOverPowerManager.CanGearOverPower(slot.slotGlove)) is { } ready ? new(SlotIndexOf(ready)) : null;
        return _overPowerGearData != null;
    }

    /// <summary>The rarest of those that have a twin of a higher grade.</summary>
    bool CheckHigherRarityGear()
    {
        _upgradableGearData = WornHere.Where(slot => HasBetterTwin(slot.slotGlove!.GearItemData!)).MaxBy(slot => slot.slotGlove!.Rarity) is { } lower ? new(SlotIndexOf(lower)) : null;
        return _upgradableGearData != null;
    }

    bool HasBetterTwin(GearItemData worn) => _equalNameGearMap.TryGetValue(worn.mainOptionType, out var designs) && designs.Exists(row => row.nameID == worn.nameID && row.rarity > worn.rarity);

    void ShowMountingGuide(bool isGloveMode, bool isOverPower)
    {
        var (slot, name) = isOverPower ? (_overPowerGearData!.SlotIndex, _overPowerGearData.OverPowerGearSlotName) : (_upgradableGearData!.SlotIndex, _upgradableGearData.UpgradableGearSlotName);
        var type = isOverPower ? eEquipGearGuideType.OverPower : isGloveMode ? eEquipGearGuideType.Gloves : eEquipGearGuideType.Protects;
        _equipGearGuideLabel.SetTextWithId(_equipGearGuideLabels[(int)type], name);
        _mountingGuideObject.active = true;
        _guidePlace.transform.position = WornHere.First(worn => SlotIndexOf(worn) == slot).transform.position;
    }

    static eGearSlotName SlotIndexOf(UIGloveSlotItem slot) => GearTexts.SlotIndexOf(slot.slotIndex);

    sealed record UpgradableGearData(eGearSlotName SlotIndex)
    {
        public string UpgradableGearSlotName => GearTexts.Place(SlotIndex);
    }

    sealed record OverPowerGearData(eGearSlotName SlotIndex)
    {
        public string OverPowerGearSlotName => GearTexts.Place(SlotIndex);
    }
}
