namespace Game.Model;

/// <summary>Makes the player's boxers out of the game-data answer.</summary>
public sealed class AccountPlayerDataBuilder(Intent it)
{
    public void Fill(PlayerAccountData player)
    {
        player.LevelStatTable.UpdateStat(it.GetValue<StatData>("PLAYER_STAT") ?? []);
        player.SetGearPotentiallist(it.GetValue<List<GearPotentialInfo>>("GEAR_POTENTIAL_INFO_LIST"));
        player.SetCostumeCollectionList(it.GetValue<List<CostumeCollectionListInfo>>("COSTUME_COLLECTION_STAT_LIST"));
        player.VipInfoList = it.GetValue<List<VipInfo>>("VIP_INFO_LIST") ?? [];

        var presets = it.GetValue<List<PresetChacterInfo>>("PRESET_CHARACTER_INFO") ?? [];
        player.InitPresetCharacterInfoList(presets.Count > 0 ? presets : [Stranger()]);
        player.InitCharactersCostumes(ConvertCostumeSlotListToDict(
            it.GetValue<List<CostumeSlotItem>>("PRESET_EQUIPPED_COSTUMES"), it.GetValue<List<InventoryItem>>("USER_INVENTORY")));
        player.InitCharactersPerformance(ConvertMotionSlotListToDict(it.GetValue<List<MotionSlotItem>>("PRESET_EQUIPPED_MOTIONS")));
        player.InitCharactersSkills(
            AbstractPlayerDataBuilder.ConvertSkillListToDict(it.GetValue<List<SkillItem>>("PURCHASED_SKILLS")
                ?? it.GetValue<List<SkillItem>>("PLAYER_SKILL")),
            AbstractPlayerDataBuilder.ConvertSkillSlotListToDict(it.GetValue<List<SkillSlotItem>>("SKILL_SLOTS")));

        foreach (var slot in it.GetValue<List<GearSlotItem>>("EQUIPPED_GEAR_SLOT") ?? [])
            player.GetCharacterData(slot.Character_id)?.SetGear(slot);

        player.InitAllVipInfo(it.GetValue<PlayerVip>("PLAYER_VIP"));
        player.StatSystem.InitSystem(player);
        player.RefreshBioGearEquipInfo(it.GetValue<List<BioInfo>>("BIO_INFO_LIST") ?? []);
        if (it.GetValue<Dictionary<int, StatData>>("CHARACTER_STAT_LIST") is { } stats)
            player.SetGymStatDatas(stats);
        else if (player.MainCharacterData is { } main)
            main.GymStatData = it.GetValue<StatData>("CHARACTER_STAT");
    }

    /// <summary>New players fight before they have made a boxer.</summary>
    static PresetChacterInfo Stranger() =>
        new() { Character_id = (int)ConstantTable.Instance[ConstantsType.DefaultFace], Main = true, def = true };

    /// <summary>Boxer → part of the body → the owned costume with the slot's serial. Unknown serials are left out.</summary>
    public static Dictionary<int, Dictionary<CostumeType, InventoryItem>> ConvertCostumeSlotListToDict(
        List<CostumeSlotItem>? slots, List<InventoryItem>? owned) =>
        AbstractPlayerDataBuilder.Group(slots, slot => slot.Character_id, slot => (CostumeType)slot.costumetype,
            slot => owned?.Find(item => item.sn == slot.itemSn));

    /// <summary>Boxer → kind of motion → a copy of the slot.</summary>
    public static Dictionary<int, Dictionary<MotionType, MotionSlotItem>> ConvertMotionSlotListToDict(List<MotionSlotItem>? slots) =>
        AbstractPlayerDataBuilder.Group(slots, slot => slot.Character_id, slot => (MotionType)slot.motiontype,
            slot => new MotionSlotItem { Character_id = slot.Character_id, motiontype = slot.motiontype, itemId = slot.itemId });
}
