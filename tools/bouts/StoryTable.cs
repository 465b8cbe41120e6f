namespace Bouts;

/// <summary>
/// Whether all stars of the side stories can be won: players whose fingers follow a rule fight them, lent boxers as they are, and those of their own
/// as strong as the story is one step before. Real accounts fight with their own wherever nobody is lent.
/// </summary>
static class StoryTable
{
    const int Fights = 36, Lent = 7000, Hard = 8303;

    /// <summary>What the chapters ask for, and how much more where they are hard.</summary>
    const double FirstLevel = 12, Growth = 3.1, OfHard = 2.2;

    /// <summary>Hard fights have numbers behind this one.</summary>
    const int Easy = 5000;

    sealed record Fought(int Fight, string Style, bool Wins, List<int> Stars);

    public static async Task<int> Tell(string styles, int times, string which)
    {
        var asked = which.Split(',', StringSplitOptions.RemoveEmptyEntries);
        var count = (asked.Length > 0 ? asked.Length : Fights) * styles.Split(',').Length * times;
        var bouts = await Helpers.Ask<Fought>(count, "--stories", styles, $"{times}", which.Length > 0 ? which : "all");
        foreach (var fight in bouts.GroupBy(bout => bout.Fight).OrderBy(fight => fight.Key))
        {
            var best = fight.Where(bout => bout.Wins).MaxBy(bout => bout.Stars.Count);
            Console.WriteLine($"{fight.Key,5}   won {100.0 * fight.Count(bout => bout.Wins) / fight.Count(),3:0} %   stars "
                + string.Join(' ', Enumerable.Range(1, 3).Select(star => $"{100.0 * fight.Count(bout => bout.Stars.Contains(star)) / fight.Count(),3:0} %"))
                + $"   at once {best?.Stars.Count ?? 0}, by {best?.Style ?? "nobody"}");
        }
        foreach (var style in bouts.GroupBy(bout => bout.Style))
            Console.WriteLine($"{style.Key,-16}won {100.0 * style.Count(bout => bout.Wins) / style.Count(),3:0} % of {style.Count()}");
        return bouts.Count == count ? 0 : 1;
    }

    public static void Play(string folder, int share, int of, string styles, int times, string which)
    {
        Helpers.LoadTables(folder);
        List<int> fights = which == "all" ? [.. SubStoryModeTable.Instance.StageDatas.Keys.Where(id => id < Easy).Order()] : [.. which.Split(',').Select(int.Parse)];
        var plan = fights.SelectMany(fight => styles.Split(',').SelectMany(style => Enumerable.Range(0, times).Select(n => (fight, style, n)))).ToList();
        for (var i = share; i < plan.Count; i += of)
        {
            var (fight, style, n) = plan[i];
            Helpers.Answer(Play(folder, fight, style, n));
        }
    }

    static Fought Play(string folder, int fight, string style, int seed)
    {
        var (player, ears, stars) = (Fingers.Of(style, seed), new InGameEars(), new List<int>());
        var bout = BoutRun.Play(folder, () => Begin(fight, ears), seed + 1, keepsRecord: false, watch: () =>
        {
            player.Frame();
            if (GameManager.player is not { } me || !GameManager.rounding)
                return;

            // As if he had won just now.
            var story = SubStoryModeManager.instance;
            story.JudgeVictory(GameManager.currentRoundCount, (int)(100 * me.normalizeHP), me.gameResultAttribute);
            stars = [.. story.CurrentStageCompletedMissionIDList.Select(mission => mission % 10)];
        });
        return new(fight, style, bout.PlayerWins, bout.PlayerWins ? stars : []);
    }

    static (Corner, Corner) Begin(int fight, InGameEars ears)
    {
        var (stage, story) = (SubStoryModeTable.Instance.GetSubStoryStageData(fight)!, SubStoryModeManager.instance);
        story.Choose((fight % Easy / 100) + (fight > Easy ? 100 : 0), stage);
        story.ResetCounters();
        SubStoryModeFightMode.CountDeeds(ears);
        // He is lent for three chapters; where the first of them is hard, he is as strong as the last chapter asks for.
        var lent = stage.PlayerCharacterID > 0 ? stage.PlayerCharacterID : fight >= 1200 ? Hard : Lent + (100 * Math.Max(3, fight / 300 * 3)) + 3;
        var own = stage.PlayerCharacterID > 0 ? null : RealAccounts.Find((FirstLevel + Growth * (fight % Easy / 100)) * (fight > Easy ? OfHard : 1));
        return (own != null ? Corner.Of(own, 0) : Corner.Of(PublicCharacterTable.Instance.Get(lent)!), Corner.Of(PublicCharacterTable.Instance.Get(stage.OpponentCharacterID)!));
    }
}
