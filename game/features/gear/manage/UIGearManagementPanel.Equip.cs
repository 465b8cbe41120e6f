namespace Game.Features.Gear.Manage;

/// <summary>Putting gear on and taking it off, and hints at what could be better.</summary>
public partial class UIGearManagementPanel
{
    /// <summary>How long a hint stands.</summary>
    const float GuideSeconds = 6;

    static readonly string[] _equipGearGuideLabels =
        ["Scene_Gear_EquipGearGuide_CanHighRarityGlovesEquip", "Scene_Gear_EquipGearGuide_CanHighRarityProtectEquip", "Scene_Gear_EquipGearGuide_CanOverPowerGlovesEquip"];

    /// <summary>What a hint is about.</summary>
    enum eEquipGearGuideType
    {
        Gloves = 0, Protects, OverPower,
    }

    Routine? _guide;

    /// <summary>Tells of a place for gear, and frames it.</summary>
    public SceneObject _mountingGuideObject = null!, _guidePlace = null!;
    public UILabel _equipGearGuideLabel = null!;

    /// <summary>Where the player has to choose between places, they light up, and his click says which.</summary>
    void EquipGear(GearItem gear)
    {
        if (GameItemManager.CanEquip(gear, GearBoxer.Id) is { ok: false, toastKey: var why })
            why?.ShowToast();
        else if (GearBoxer.Data is { } boxer)
        {
            leftView.OnEventBack();
            (gear.GearType == GearItemType.ARMOR ? _armorSlot : _gloveSlot).OnEquipMode(gear.GearItemData!, CheckSameTypeGear(boxer, gear), slot => OnEquipGear(gear, slot.slotIndex));
        }
    }

    /// <summary>The place of another glove for the same punch: nobody wears two of them.</summary>
    static GearSlotItem? CheckSameTypeGear(BaseCharacterData boxer, GearItem target) =>
        boxer.GetEquippedGearSlotList().Find(slot => slot.GloveSn != target.sn && GameItemManager.GetGearItemFromSn(slot.GloveSn) is { } worn && GearAdvice.SamePunch(worn, target));

    void OnEquipGear(GearItem gear, GearSlotType place)
    {
        if (gear.GearType == GearItemType.GLOVE && !GameItemManager.CheckGloveCost(gear.sn, place, GearBoxer.Id))
            return;

        var (hadSet, before) = (HasSet(), GearBoxer.Data?.GetEquippedGearItem(place));
        UIGloveSlotChangePopup.Ask(GearBoxer.Id, place, before, gear, () => GameItemManager.instance.RequestEquipGearSlot(GearBoxer.Id, place, gear.sn, (result, _) =>
        {
            AfterChange(result);
            if (result.isSuccess && before != null && gear.GearType == GearItemType.GLOVE)
                GameItemService.RequestEquipGloveLog(before, gear);
            if (result.isSuccess && !isGone)
                _gloveSlot.OnEquipSetGear(!hadSet && HasSet());
        }));

        static bool HasSet() => GearSetTable.Instance.GetGearSet(GameItemManager.GetEquipGears(GearBoxer.Id), GearBoxer.Id) != null;
    }

    /// <param name="boxer">Who wears it.</param>
    void UnEquipGlove(GearItem gear, int boxer)
    {
        if (AccountDataManager.UserData?.GetCharacterData(boxer)?.GetEquippedGearSlotFromSn(gear.sn) is { } slot)
            GameItemManager.instance.RequestReleaseGloveSlot(boxer, (GearSlotType)slot.SlotIdx, (result, _) => AfterChange(result));
    }

    void EquipItem(UIBioGearItem chip) => BioGearService.RequestBioEquip(GearBoxer.Id, chip.BioGearData!.BioGearItemID, AfterChange);

    void UnEquipItem(UIBioGearItem chip) => BioGearService.RequestBioEquip(BioGearManager.NOT_EQUIP_CHARACTERID, chip.BioGearData!.BioGearItemID, AfterChange);

    void AfterChange(QuorinsResult result) => GameItemManager.Told(() =>
    {
        Sounds.Play("Global_UI_Costume_Equip");
        CoreTaskIndicatorManager.instance.CheckCoreTaskCondition();
        if (isGone || !sceneObject.isShown)
            return;

        GearBoxer.Look();
        Refresh();
        SetGuideLabelVisibility();
    })(result);

    // ---- hints ----

    /// <summary>Tells of worn gear that could go beyond its grades, else of a better piece of the same design.</summary>
    void SetGuideLabelVisibility()
    {
        StopMountingGuide();
        if (!IsGear)
            return;

        var (slots, isGlove) = _currentMenuType == eMenuMode.ARMOR_MODE ? (_armorSlot.gloveSlotList, false) : (_gloveSlot.gloveSlotList, true);
        if (CheckOverPowerGear(slots) is { } ready)
            ShowMountingGuide(ready, eEquipGearGuideType.OverPower);
        else if (CheckHigherRarityGear(slots) is { } lower)
            ShowMountingGuide(lower, isGlove ? eEquipGearGuideType.Gloves : eEquipGearGuideType.Protects);
    }

    static UIGloveSlotItem? CheckOverPowerGear(UIGloveSlotItem[] slots) => slots.FirstOrDefault(slot => slot.slotGlove is { } worn && GearOverPowerManager.CanGearOverPower(worn));

    static UIGloveSlotItem? CheckHigherRarityGear(UIGloveSlotItem[] slots) => slots.Where(HasBetterTwin).MaxBy(slot => slot.slotGlove!.Rarity);

    /// <summary>A piece of the same name and a higher grade lies in the bag.</summary>
    static bool HasBetterTwin(UIGloveSlotItem slot) => slot.slotGlove?.GearItemData is { } worn && Gears.Exists(gear => gear.GearItemData!.nameID == worn.nameID
        && gear.GearItemData.mainOptionType == worn.mainOptionType && gear.Rarity > worn.rarity && AccountDataManager.UserData?.IsAnyEquipGear(gear.sn) == false);

    void ShowMountingGuide(UIGloveSlotItem slot, eEquipGearGuideType type)
    {
        _equipGearGuideLabel.SetTextWithId(_equipGearGuideLabels[(int)type], GearTexts.Place(slot.slotIndex));
        _mountingGuideObject.active = true;
        _guidePlace.transform.position = slot.transform.position;
        _guide = StartRoutine(HideLater());

        IEnumerator HideLater()
        {
            yield return new WaitFor.RealSeconds(GuideSeconds);
            _mountingGuideObject.active = false;
        }
    }

    void StopMountingGuide()
    {
        StopRoutine(_guide);
        _mountingGuideObject.active = false;
    }
}
