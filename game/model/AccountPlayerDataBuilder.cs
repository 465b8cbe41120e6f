namespace Game.Model;

/// <summary>Makes the player's boxers out of the game-data answer.</summary>
public sealed class AccountPlayerDataBuilder(Intent it)
{
    public static readonly IntentKey<StatData> TRAINING_DATA = new();
    public static readonly IntentKey<List<CostumeCollectionListInfo>> COSTUME_COLLECTION_STAT_LIST = new();
    public static readonly IntentKey<List<PresetChacterInfo>> PRESET_CHARACTER_INFO = new();
    public static readonly IntentKey<List<CostumeSlotItem>> PRESET_EQUIPPED_COSTUMES = new();
    public static readonly IntentKey<List<MotionSlotItem>> PRESET_EQUIPPED_MOTIONS = new();
    public static readonly IntentKey<List<SkillItem>> PURCHASED_SKILLS = new();
    public static readonly IntentKey<List<SkillItem>> SKILL_DATA = new();
    public static readonly IntentKey<List<SkillSlotItem>> SKILL_SLOTS = new();
    public static readonly IntentKey<List<GearSlotItem>> EQUIPPED_GEAR_SLOT = new();
    public static readonly IntentKey<PlayerVip> PLAYER_VIP = new();
    public static readonly IntentKey<Dictionary<int, StatData>> CHARACTER_STAT_LIST = new();
    public static readonly IntentKey<StatData> CHARACTER_STAT = new();

    public void Fill(PlayerAccountData player)
    {
        player.LevelStatTable.UpdateStat(it.Get(TRAINING_DATA) ?? []);
        player.SetGearPotentiallist(it.Get(GearPotentialPowerManager.GEAR_POTENTIAL_INFO_LIST));
        player.SetCostumeCollectionList(it.Get(COSTUME_COLLECTION_STAT_LIST));

        var presets = it.Get(PRESET_CHARACTER_INFO) ?? [];
        player.InitPresetCharacterInfoList(presets.Count > 0 ? presets : [Stranger()]);
        player.InitCharactersCostumes(ConvertCostumeSlotListToDict(
            it.Get(PRESET_EQUIPPED_COSTUMES), it.Get(QuorinsInventory.USER_INVENTORY)));
        player.InitCharactersPerformance(ConvertMotionSlotListToDict(it.Get(PRESET_EQUIPPED_MOTIONS)));
        player.InitCharactersSkills(
            AbstractPlayerDataBuilder.ConvertSkillListToDict(it.Get(PURCHASED_SKILLS)
                ?? it.Get(SKILL_DATA)),
            AbstractPlayerDataBuilder.ConvertSkillSlotListToDict(it.Get(SKILL_SLOTS)));

        foreach (var slot in it.Get(EQUIPPED_GEAR_SLOT) ?? [])
            player.GetCharacterData(slot.Character_id)?.SetGear(slot);

        player.InitAllVipInfo(it.Get(PLAYER_VIP));
        player.RefreshBioGearEquipInfo(it.Get(BioGearManager.BIO_INFO_LIST) ?? []);
        if (it.Get(CHARACTER_STAT_LIST) is { } stats)
            player.SetGymStatDatas(stats);
        else if (player.MainCharacterData is { } main)
            main.GymStatData = it.Get(CHARACTER_STAT);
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
