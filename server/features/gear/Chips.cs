namespace Server;

/// <summary>Chips for gloves: one in the glove of each boxer, and copies that make them better.</summary>
public sealed class Chips : IFeature
{
    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.Bio.url_requestBioInfo, request => request.Tell("BIO_INFO_LIST", request.Account.Get<BioGears>().Owned));
        table.On(ZRServiceAddress.Bio.url_requestBioEquip, Wear);
        table.On(ZRServiceAddress.Bio.url_requestBioUpgrade, Train);
    }

    /// <summary>Gloves have room for a chip from this level of the player on.</summary>
    public static bool IsPlaceOpen(Account account) => account.Get<ProfileData>().Level >= ConstantTable.Instance[ConstantsType.BioGearSlotUnlockLevel];

    static void Wear(Request request)
    {
        var (chip, row) = ChipOf(request);
        var boxer = request.Int("CHARACTER_ID");
        request.Require(boxer == 0 || IsPlaceOpen(request.Account), "The place is not open yet", ExceptionCodes.STILL_CLOSED);
        request.Require(boxer == 0 || chip.item_level > 0 && request.Account.Get<Boxers>().Find(boxer) != null && row.Suits(boxer), "This boxer can't have the chip");
        if (boxer != 0)
            request.Account.Change<BioGears>().Owned.Find(other => other.equip_character_id == boxer)?.equip_character_id = 0;
        chip.equip_character_id = boxer;
    }

    static void Train(Request request)
    {
        var (chip, row) = ChipOf(request);
        var step = BioGearTable.Instance.GetBioUpgradeData(row.UpgradeKey, chip.item_level + 1);
        request.Require(step != null && chip.item_count >= step.RequiredBioGearAmount, "There is no further level, or too few copies", ExceptionCodes.GAME_ITEM_CONSUME_NOT_ENOUGH_ITEM_COUNT);
        var materials = step!.GetMaterialItems() ?? [];
        request.PayGold(step.GoldPrice);
        foreach (var material in materials)
            request.Account.Pay(material.TYPE, material.VALUE, material.ID);
        chip.item_count -= step.RequiredBioGearAmount;
        chip.item_level++;
        request.Account.Did(Deed.LevelUpBio, step.GoldPrice);
        request.Account.Did(Deed.ReachBioLevel, chip.item_level);
        if (AchievementGroupTable.Instance.GetBioEquipGroupID(chip.item_id) is > 0 and var group)
            request.Account.Did(Deed.UseBioMaterial, step.RequiredBioGearAmount, group);
        request.TellMaterials(materials.Select(material => material.ID));
    }

    static (BioInfo chip, BioGearItemData row) ChipOf(Request request)
    {
        var id = request.Int("BIO_ID");
        var (chip, row) = (request.Account.Change<BioGears>().Owned.Find(gear => gear.item_id == id), BioGearTable.Instance.GetBioGear(id));
        request.Require(chip != null && row != null, "The player has no such chip");
        return (chip!, row!);
    }
}
