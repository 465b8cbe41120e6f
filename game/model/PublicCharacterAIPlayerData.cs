namespace Game.Model;

/// <summary>A boxer of the game's own whom everybody can meet.</summary>
public sealed class PublicCharacterAIPlayerData : AIPlayerData
{
    static readonly Dictionary<int, (PublicCharacterData row, PublicCharacterAIPlayerData player)> Known = [];

    /// <summary>Always the same object for one number; none where the table has nobody.</summary>
    public static PublicCharacterAIPlayerData? Get(int id)
    {
        if (PublicCharacterTable.Instance.Get(id) is not { } row)
            return null;

        // The tables may have been read anew.
        if (!Known.TryGetValue(id, out var known) || known.row != row)
            Known[id] = known = (row, new PublicCharacterAIPlayerDataBuilder(row).Build());
        return known.player;
    }
}

/// <summary>Makes a player with one boxer out of a row.</summary>
public sealed class PublicCharacterAIPlayerDataBuilder(PublicCharacterData row) : AbstractPlayerDataBuilder
{
    public PublicCharacterAIPlayerData Build()
    {
        var player = new PublicCharacterAIPlayerData
        {
            AI_ID = row.AI_Data_ID, Level = row.Level, Country = row.CountryCode, Name = StringTable.Instance.GetItem(row.Name),
            Reply = row.ProfileData_Message.Length > 0 ? StringTable.Instance.GetItem(row.ProfileData_Message) : "",
            Thumnail_URL = row.ProfileIMG.Length > 0 ? row.ProfileIMG : CostumeItemTable.Instance.Get(row.Character_ID)?.iconName ?? "", ProfileFrameIDX = -1, ProfileNickNameIDX = -1,
            BotSkillDataList = [.. row.BotSkillSetList.Select(BotSkillTable.Instance.GetBotSkill).OfType<BotSkillData>()], PublicCharEquippedMasteryIDList = row.CharacterMasteryIdList,
            BioGearInfoList = row.BioInfoList,
        };
        BasePlayerDataBuilder.AddBoxer(player, row, row.Character_ID, PublicCharacterTable.Instance.GetCostumeList(row), row.Gears, row.Skills, row.SkillSlots);
        return player;
    }
}
