namespace Game.Features.Gear.Manage;

/// <summary>Putting things on and taking them off.</summary>
public partial class UIGearManagementPanel
{
    /// <summary>What makes him better goes where it does. Else, where there is a choice between places, they light up, and the player's click says which.</summary>
    void EquipGear(GearItem gear)
    {
        if (GameItemManager.CanEquip(gear, GearBoxer.Id) is { ok: false, toastKey: var why })
            why?.ShowToast();
        else if (GearBoxer.Data is { } boxer)
        {
            CloseDetailViews();
            if (GearAdvice.PlaceFor(boxer, gear) is var place && place != default)
            {
                OnEquipGear(gear, place);
                return;
            }

            var sameItem = CheckSameTypeGear(boxer, gear);
            (gear.GearType == GearItemType.ARMOR ? _armorSlot : _gloveSlot).OnEquipMode(gear.GearItemData!, sameItem, slot => OnEquipGear(gear, slot.slotIndex));
        }
    }

    /// <summary>The place of another glove for the same punch: nobody wears two of them.</summary>
    static GearSlotItem? CheckSameTypeGear(BaseCharacterData boxer, GearItem target) =>
        boxer.GetEquippedGearSlotList().Find(slot => slot.GloveSn != target.sn && GameItemManager.GetGearItemFromSn(slot.GloveSn) is { } worn && GearAdvice.SamePunch(worn, target));

    void OnEquipGear(GearItem gear, GearSlotType place)
    {
        if (gear.GearType == GearItemType.ARMOR || GameItemManager.CheckGloveCost(gear.sn, place, GearBoxer.Id))
            UIGloveSlotChangePopup.Ask(GearBoxer.Id, place, GearBoxer.Data?.GetEquippedGearItem(place), gear, () => OnEquipGloveImmediately(gear, place));
    }

    void OnEquipGloveImmediately(GearItem gear, GearSlotType place)
    {
        var hadSet = GearBoxer.HasSet;
        GearBoxer.PutOn(gear, place, result =>
        {
            AfterChange(result);
            if (result.isSuccess && !isGone)
                _gloveSlot.OnEquipSetGear(!hadSet && GearBoxer.HasSet);
        });
    }

    /// <param name="boxer">Who wears it.</param>
    void UnEquipGlove(GearItem gear, int boxer) => GearBoxer.TakeOff(gear, boxer, AfterChange);

    void EquipItem(VipData sponsor) => SponsorManager.instance.Equip(GearBoxer.Id, sponsor.VIPID, result => AfterEquip(result, _sponsorSlot));

    void UnEquipItem(VipData sponsor) => SponsorManager.instance.Equip(GearBoxer.Id, 0, AfterChange);

    void EquipItem(OmegaLaboratoryData set) => SelectOmegaSet(set, isOn: true, result => AfterEquip(result, _omegaSlot));

    void UnEquipItem(OmegaLaboratoryData set) => SelectOmegaSet(set, isOn: false, AfterChange);

    void EquipItem(UIBioGearItem chip) => BioGearService.RequestBioEquip(GearBoxer.Id, chip.BioGearData!.BioGearItemID, result => AfterEquip(result, _bioGearSlot));

    void UnEquipItem(UIBioGearItem chip) => BioGearService.RequestBioEquip(BioGearManager.NOT_EQUIP_CHARACTERID, chip.BioGearData!.BioGearItemID, AfterChange);

    static void SelectOmegaSet(OmegaLaboratoryData set, bool isOn, Action<QuorinsResult> answer) =>
        GameItemService.SelectOmegaSet(GearBoxer.Id, set.OmegaSetID, (byte)UIOmegaSetPanel.RarityOf(set.OmegaSetID), isOn, answer);

    /// <summary>The place that took it flashes.</summary>
    void AfterEquip(QuorinsResult result, UIItemSlotItem slot)
    {
        AfterChange(result);
        if (result.isSuccess && !isGone)
            slot.PlayEquipped();
    }

    void AfterChange(QuorinsResult result) => GameItemManager.Told(() =>
    {
        Sounds.Play("Global_UI_Costume_Equip");
        CoreTaskIndicatorManager.instance.CheckCoreTaskCondition();
        if (isGone || !sceneObject.isShown)
            return;

        GearBoxer.Look();
        Refresh();
    })(result);
}
