/*
 * Builds a complete player from one table row, for the opponent of a stage or the boxer lent to
 * the player. Build first fills in the names and profile, then the potentials and level stats,
 * then adds the boxer with his gear, costume and skills. The stat system is started last, on the
 * finished player.
 */
namespace Game.Features.Events.Modes;

/// <summary>A boxer of an event, as a player with nobody else.</summary>
public sealed class EventModePlayerData : BasePlayerData
{
    /// <summary>The row of the AI that thinks for him.</summary>
    public int AI_ID { get; internal set; }

    /// <summary>What the boxer himself is called, whoever leads him.</summary>
    public string BoxerName { get; internal set; } = "";
}

/// <summary>Makes him out of his row.</summary>
public sealed class EventModePlayerDataBuilder(EventMode_CharacterDataInfo row) : AbstractPlayerDataBuilder
{
    /// <summary>
    /// Makes a new player on each call; EventModeStageGroup decides which of them it keeps.
    /// </summary>
    public EventModePlayerData Build()
    {
        // Both names start out the same. For a lent boxer the stage later overwrites Name with the
        // account's name, while BoxerName keeps this one.
        var name = StringTable.Instance.GetItem(row.Name);
        var player = new EventModePlayerData
        {
            AI_ID = row.AI_Data_ID, Name = name, BoxerName = name, Level = 1, Reply = row.ProfileData_Message.Length > 0 ? StringTable.Instance.GetItem(row.ProfileData_Message) : "",
            Thumnail_URL = CostumeItemTable.Instance.Get(row.Character_ID)?.iconName ?? "", ProfileFrameIDX = -1, ProfileNickNameIDX = -1,
        };
        player.SetGearPotentiallist([.. row.PotentialPowerOptionGroupIdList.Select(group => new GearPotentialInfo { id = group, unlock = true, value = 1 })]);
        player.LevelStatTable.UpdateStat(row.stat);

        // The main glove goes first because the costume set below is asked for with the id of the
        // first item. Ids without a preset give null and are dropped by OfType, so a later item
        // can move up to first place; with no gear at all the id is 0.
        List<GearItem> gear = [.. row.GearPrest_ID_List.Prepend(row.Glove_MainPrest_ID).Select(id => GearsPresetTable.Instance.Get((int)id)?.ToGloveItem()).OfType<GearItem>()];
        var preset = new PresetChacterInfo { Character_id = row.Character_ID, Main = true, equip_vipid = row.VIP_ID };
        // SlotsOf numbers the slots from 1 and writes -1 for an empty one: skills 12, 0, 7 become
        // slots 1, 2, 3 with 12, -1, 7.
        BasePlayerDataBuilder.AddBoxer(player, preset, EventModeCharacterDataTable.Instance.GetCostumeSet(row.CostumeSet_Index)?.GetCostumes(gear.FirstOrDefault()?.id ?? 0) ?? [], gear, [],
            BasePlayerData.GetBaseSkillItems(row.SkillSet, row.SkillSet_Level), SlotsOf(row), null, null, new() { VIPID = row.VIP_ID, VIPLevel = row.VipLv });
        player.StatSystem.InitSystem(player);
        return player;
    }

    /// <summary>An empty place keeps its slot.</summary>
    static List<SkillSlotItem> SlotsOf(EventMode_CharacterDataInfo row) =>
        [.. row.SkillSet.Select((skill, place) => new SkillSlotItem { Character_id = row.Character_ID, SlotIdx = (byte)(place + 1), EquippedSkillId = (short)(skill > 0 ? skill : -1) })];
}
