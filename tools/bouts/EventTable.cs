namespace Bouts;

/// <summary>
/// How a player fares on the stages of an event mode, and how many of his victories fulfil the stage's task. Strength is the same everywhere, so only
/// their rules and the opponents' minds differ.
/// </summary>
static class EventTable
{
    /// <summary>In place of the player's own boxer.</summary>
    const int Rico = 1001, Clothes = 101;

    sealed record Fought(int Stage, bool Wins, int Round, float Seconds, bool Fulfils);

    public static async Task<int> Tell(string style, int times, int mode)
    {
        var bouts = await Helpers.Ask<Fought>(10 * times, "--events", style, $"{times}", $"{mode}");
        foreach (var stage in bouts.GroupBy(bout => bout.Stage).OrderBy(stage => stage.Key))
        {
            Console.WriteLine($"stage {stage.Key,2}   won {100.0 * stage.Count(bout => bout.Wins) / stage.Count(),3:0} %   "
                + $"with its task {100.0 * stage.Count(bout => bout.Fulfils) / stage.Count(),3:0} %   "
                + $"in round {stage.Average(bout => bout.Round):0.0}, after {stage.Average(bout => bout.Seconds):0} s");
        }
        return bouts.Count == 10 * times ? 0 : 1;
    }

    public static void Play(string folder, int share, int of, string style, int times, int mode)
    {
        Helpers.LoadTables(folder);
        for (var n = share; n < 10 * times; n += of)
            Helpers.Answer(Play(folder, mode, 1 + n % 10, Fingers.Of(style, n), n + 1));
    }

    static Fought Play(string folder, int mode, int stage, Fingers player, int seed)
    {
        var fulfils = false;
        var bout = BoutRun.Play(folder, () => Begin(mode, stage), seed, keepsRecord: false, watch: () =>
        {
            player.Frame();
            fulfils |= EventModeMissionManager.Instance.MakeFinishedList(null).Count > 0;
        });
        return new(stage, bout.PlayerWins, bout.Rounds, bout.Seconds, fulfils);
    }

    static (Corner, Corner) Begin(int mode, int stage)
    {
        var (events, now) = (EventModeManager.instance, CommonUtil.UTCNow);
        events.Init(new()
        {
            { TagMatchManager.BATTLELABORATORY_LIST, [new() { season_id = mode, mode_type = "EventMode", mode_id = mode, start_time = now.AddDays(-1), end_time = now.AddDays(1) }] },
        });
        (events.SELECTED_EVENTMODE_LIST_INDEX, events.SELECTED_STAGENUMBER_IN_GROUP) = (mode, stage);
        EventModeMissionManager.Instance.ResetMissionProgress();

        var boxers = EventModeCharacterDataTable.Instance;
        var row = boxers.GetEventMode_StageGroupList(mode)[stage - 1];
        var lent = boxers.GetEventMode_CharacterData(row.TargetPcData)!;
        if (lent.Character_ID == 0)
        {
            lent.Character_ID = Rico;
            lent.CostumeSet_Index = Clothes;
            lent.SkillSet = [601, 101];
            lent.SkillSet_Level = [2, 2, 1, 2, 1, 1];
        }

        return (Corner.Of(lent), Corner.Of(boxers.GetEventMode_CharacterData(row.EventMode_NpcData)!));
    }
}
