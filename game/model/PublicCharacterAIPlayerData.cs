namespace Game.Model;

/// <summary>A boxer of the game's own, who is the same for everybody.</summary>
public sealed class PublicCharacterAIPlayerData : BasePlayerData
{
    static readonly Dictionary<int, PublicCharacterAIPlayerData?> Known = [];

    /// <summary>The row of the AI that thinks for him.</summary>
    public int AI_ID { get; internal set; }

    /// <summary>His row in the table.</summary>
    public int PublicCharacterID { get; internal set; }

    /// <summary>Always the same object for one number; none where the table has nobody.</summary>
    public static PublicCharacterAIPlayerData? Get(int id)
    {
        if (!Known.TryGetValue(id, out var player) || player != null && player.Row != PublicCharacterTable.Instance.Get(id))
            Known[id] = player = PublicCharacterTable.Instance.Get(id) is { } row ? new PublicCharacterAIPlayerDataBuilder(row).Build() : null;
        return player;
    }

    internal PublicCharacterData? Row { get; init; }
}

/// <summary>Makes a player with one boxer out of a row.</summary>
public sealed class PublicCharacterAIPlayerDataBuilder(PublicCharacterData row) : AbstractPlayerDataBuilder
{
    public PublicCharacterAIPlayerData Build()
    {
        var player = new PublicCharacterAIPlayerData
        {
            Row = row, PublicCharacterID = row.ID, AI_ID = row.AI_Data_ID, Level = LevelOf(row.stat), Country = row.CountryCode, Name = StringTable.Instance.GetItem(row.Name),
            Reply = row.ProfileData_Message.Length > 0 ? StringTable.Instance.GetItem(row.ProfileData_Message) : "",
            Thumnail_URL = row.ProfileIMG.Length > 0 ? row.ProfileIMG : CostumeItemTable.Instance.Get(row.Character_ID)?.iconName ?? "", ProfileFrameIDX = -1, ProfileNickNameIDX = -1,
            BotSkillDataList = [.. row.BotSkillSetList.Select(BotSkillTable.Instance.GetBotSkill).OfType<BotSkillData>()], PublicCharEquippedMasteryIDList = row.CharacterMasteryIdList,
            BioGearInfoList = [.. row.BioGearIdList.Zip(row.BioGearLvList, (id, level) => new BioInfo { item_id = id, item_level = level, item_count = 1, equip_character_id = row.Character_ID })],
        };
        player.LevelStatTable.UpdateStat(row.stat);
        BasePlayerDataBuilder.AddBoxer(player, new() { Character_id = row.Character_ID, Main = true, equip_vipid = row.VIP_ID },
            PublicCharacterTable.Instance.GetCostumeList(row), row.gears, [], row.skills, SlotsOf(row), null, null, new() { VIPID = row.VIP_ID, VIPLevel = row.VipLv });
        player.StatSystem.InitSystem(player);
        return player;
    }

    /// <summary>The level at which a player is about as strong. Whoever comes far has stronger gear than his level says.</summary>
    static int LevelOf(StatData stat)
    {
        var strength = stat.GetTotalStatLevel() / 14f;
        return Math.Max(1, (int)MathF.Round(Math.Min(strength, 4 + 0.37f * strength)));
    }

    /// <summary>The stance has a slot of its own; the others follow in their order.</summary>
    static List<SkillSlotItem> SlotsOf(PublicCharacterData row) =>
    [
        .. row.skills.Select((skill, place) => new SkillSlotItem
        {
            Character_id = row.Character_ID, EquippedSkillId = (short)skill.Skill_ID,
            SlotIdx = SkillExtension.IsStanceSkill(skill.Skill_ID) ? (byte)SkillSlotItem.StanceSkillSlotIdx : (byte)(place + 1),
        }),
    ];
}
