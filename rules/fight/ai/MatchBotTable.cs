namespace Rules.Fight.Ai;

/// <summary>Clothes of an opponent.</summary>
public sealed class MatchBotCostumeSetData
{
    public int CostumeSetIdx;
    [Column("Hair")] public int HairItemId;
    [Column("Face")] public int FaceItemId;
    [Column("Top")] public int TopItemId;
    [Column("Bottoms")] public int BottomsItemId;
    [Column("Shoes")] public int ShoesItemId;
    [Column("Acc")] public int AccItemId;
    [Column("Mustache")] public int MustacheItemId;
    [Column("Belt")] public int BeltItemId;

    public int[] Items => [.. new[] { HairItemId, FaceItemId, TopItemId, BottomsItemId, ShoesItemId, AccItemId, MustacheItemId, BeltItemId }.Where(id => id >= 1)];
}

/// <summary>Made-up opponents, and their clothes.</summary>
[XmlOption(Server)]
[Root("MatchBot")]
public sealed class MatchBotContainer : TableContainer
{
    [Rows("BotData")] public List<MatchBotData> items = [];
    [Rows("BotCostumeSet")] public List<MatchBotCostumeSetData> costumeSets = [];
}

/// <summary>Opponents who stand in for players, by their numbers, and in the order of their star points.</summary>
public sealed class MatchBotTable : BaseTable<int, MatchBotData, MatchBotContainer, MatchBotTable>
{
    public TrophyList SearchBotList { get; } = new();

    public List<MatchBotCostumeSetData> CostumeItems { get; } = [];

    /// <summary>The gentle ones for whoever fights his first matches.</summary>
    /// <param name="face">Of the player: nobody meets his twin.</param>
    public List<MatchBotData> FirstBloodBots(int face)
    {
        var (first, last) = ((int)ConstantTable.Instance[ConstantsType.OnlineMatchWinningExpMinBotId], (int)ConstantTable.Instance[ConstantsType.OnlineMatchWinningExpMaxBotId]);
        return [.. Items.Values.Where(bot => bot.Botidx >= first && bot.Botidx <= last && bot.CharacterID != face)];
    }

    /// <summary>One of them is drawn.</summary>
    public MatchBotData? PickFirstBloodBot(Random luck, int face) => FirstBloodBots(face) is { Count: > 0 } gentle ? gentle[luck.Next(gentle.Count)] : null;

    public override void Release()
    {
        base.Release();
        CostumeItems.Clear();
        SearchBotList.Clear();
    }

    protected override bool Build(StringBuilder message, MatchBotContainer container, bool checkValidity)
    {
        foreach (var bot in container.items)
        {
            if (Exists(bot.Botidx))
                return Fail(message, $"Botidx:{bot.Botidx} is Duplicate!");
            if (!GearsPresetTable.Instance.Exists(bot.GloveMainPresetId))
                return Fail(message, $"Botidx:{bot.Botidx} is Main GlovePreset is not exist!! {bot.GloveMainPresetId}!");
            if (bot.subGlovePresets.Find(id => !GearsPresetTable.Instance.Exists(id)) is not 0 and var missing)
                return Fail(message, $"Botidx:{bot.Botidx} is Sub GlovePreset is not exist!! {missing}!");
            if (bot.Vipid != 0 && !VipTable.Instance.Exists(bot.Vipid))
                return Fail(message, $"bottable elem.Vipid:{bot.Vipid} is not exist!!!");

            bot.Prepare();
            if (bot.IsShow)
                Items[bot.Botidx] = bot;
        }

        foreach (var set in container.costumeSets)
        {
            if (Array.Find(set.Items, id => GameItemTable.Instance.GetItemData(id) == null) is not 0 and var missing)
                return Fail(message, $"CostumeSetIdx:{set.CostumeSetIdx} itemId:{missing} is not exists GameItemTable!");
            CostumeItems.Add(set);
        }

        SearchBotList.Fill(Items.Values.Select(bot => new SearchUserProfile { MemberIdx = bot.Botidx, Trophy = bot._leaderScore }));
        return Succeed(message, Items.Count);
    }
}
