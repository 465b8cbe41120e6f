namespace Game.Features.Matches.Eventmodes;

/// <summary>A boxer of an event, as a player with nobody else.</summary>
public sealed class EventModePlayerData : AIPlayerData
{
    /// <summary>What the boxer himself is called, whoever leads him.</summary>
    public string BoxerName { get; internal set; } = "";
}

/// <summary>Makes him out of his row. One without a face is the player's own: his looks and skills, with the strength of the row.</summary>
/// <param name="stage">One that asks for certain gear lets the player's own boxer bring it. Whoever has none gets plain gloves.</param>
public sealed class EventModePlayerDataBuilder(EventMode_CharacterDataInfo row, EventMode_StageGroupInfo? stage = null) : AbstractPlayerDataBuilder
{
    static readonly GearSlotType[] _places = [GearSlotType.GLOVE_SLOT1, GearSlotType.GLOVE_SLOT2, GearSlotType.GLOVE_SLOT3, GearSlotType.ARMOR_SLOT1, GearSlotType.ARMOR_SLOT2];

    /// <summary>The main glove first.</summary>
    public static IEnumerable<GearItem> WornBy(BaseCharacterData? boxer) => _places.Select(place => boxer?.GetEquippedGearItem(place)).OfType<GearItem>();

    public EventModePlayerData Build()
    {
        var own = row.Character_ID == 0 ? AccountDataManager.UserData?.MainCharacterData : null;
        var face = own?.ID ?? row.Character_ID;
        var name = own == null ? StringTable.Instance.GetItem(row.Name) : StringTable.Instance.GetItem($"Common_FACE_Name_{face}");
        var player = new EventModePlayerData
        {
            AI_ID = row.AI_Data_ID, Name = name, BoxerName = name, Level = row.Level, Reply = row.ProfileData_Message.Length > 0 ? StringTable.Instance.GetItem(row.ProfileData_Message) : "",
            Thumnail_URL = CostumeItemTable.Instance.Get(face)?.iconName ?? "", ProfileFrameIDX = -1, ProfileNickNameIDX = -1,
        };

        List<GearItem> gear = own != null && stage is { FightCondition: not eFightConditionType.None } ? [.. WornBy(own).Where(item => stage.Allows(item.Rarity))] : [];
        if (gear.Count == 0)
            gear = row.Gears;
        BasePlayerDataBuilder.AddBoxer(player, row, face,
            own != null ? [.. own.EquippedCostumeDict.Values] : EventModeCharacterDataTable.Instance.GetCostumeSet(row.CostumeSet_Index)?.GetCostumes(gear.FirstOrDefault()?.id ?? 0) ?? [],
            gear, own != null ? [.. own.OwnedSkillDict.Values] : row.Skills, own != null ? own.GetEquippedSkillSlots() : row.SkillSlots);
        return player;
    }
}
