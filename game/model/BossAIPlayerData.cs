namespace Game.Model;

/// <summary>Makes a boss, as he is in one phase, out of his row.</summary>
public sealed class BossAIPlayerDataBuilder(BossCharacterData row) : AbstractPlayerDataBuilder
{
    /// <summary>What makes him as strong as his row says has no level.</summary>
    const int Level = 1;

    public BossAIPlayerData Build()
    {
        var player = new BossAIPlayerData
        {
            Row = row, MemberIDX = row.ID, Npc_ID = row.ID, AI_ID = row.AiDataID, Name = StringTable.Instance.GetItem(row.Name),
            Level = Level, Country = row.CountryCode, Thumnail_URL = row.ProfileIMG, ProfileFrameIDX = -1, ProfileNickNameIDX = -1,
            BotSkillDataList = [.. row.bossSkillSetIDList.Select(BotSkillTable.Instance.GetBotSkill).OfType<BotSkillData>()],
        };
        player.LevelStatTable.UpdateStat(row.stat);
        BasePlayerDataBuilder.AddBoxer(player, new() { Character_id = row.CharacterID, Main = true }, row.GetCoustumes(), row.glove is { } glove ? [glove] : [], [],
            BaseSkillItem.MakeAll(row.skillSetIDList, row.skillSetLvList), [], null, null, null);
        player.StatSystem.InitSystem(player);
        return player;
    }
}

/// <summary>A boss in one phase of one stage.</summary>
public sealed class BossAIPlayerData : AIPlayerData
{
    public required BossCharacterData Row { get; init; }

    /// <summary>Blows are measured against it where he has more health than one fight can take.</summary>
    public int? RequiredPhaseHP { get; internal set; }
}
