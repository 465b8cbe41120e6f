namespace Bouts;

/// <summary>How a player fares on the stages of an event mode. Strength is the same everywhere, so only their rules and the opponents' minds differ.</summary>
static class EventTable
{
    /// <summary>In place of the player's own boxer.</summary>
    const int Rico = 1001, Clothes = 101;

    sealed record Fought(int Stage, bool Wins, int Round, float Seconds);

    public static async Task<int> Tell(string style, int times, int mode)
    {
        var bouts = await Helpers.Ask<Fought>(10 * times, "--events", style, $"{times}", $"{mode}");
        foreach (var stage in bouts.GroupBy(bout => bout.Stage).OrderBy(stage => stage.Key))
        {
            Console.WriteLine($"stage {stage.Key,2}   won {100.0 * stage.Count(bout => bout.Wins) / stage.Count(),3:0} %   "
                + $"in round {stage.Average(bout => bout.Round):0.0}, after {stage.Average(bout => bout.Seconds):0} s");
        }
        return bouts.Count == 10 * times ? 0 : 1;
    }

    public static void Play(string folder, int share, int of, string style, int times, int mode)
    {
        Helpers.LoadTables(folder);
        var boxers = EventModeCharacterDataTable.Instance;
        foreach (var n in Enumerable.Range(0, 10 * times).Where(n => n % of == share))
        {
            var stage = boxers.GetEventMode_StageGroupList(mode)[n % 10];
            var lent = boxers.GetEventMode_CharacterData(stage.TargetPcData)!;
            if (lent.Character_ID == 0)
                (lent.Character_ID, lent.CostumeSet_Index, lent.SkillSet, lent.SkillSet_Level) = (Rico, Clothes, [601, 101], [2, 2, 1, 2, 1, 1]);
            var player = Fingers.Of(style, n);
            var bout = BoutRun.Play(folder, n + 1, Corner.Of(lent), Corner.Of(boxers.GetEventMode_CharacterData(stage.EventMode_NpcData)!), watch: player.Frame);
            Helpers.Answer(new Fought(stage.EventMode_StageNum_InGroup, bout.PlayerWins, bout.Rounds, bout.Seconds));
        }
    }
}
