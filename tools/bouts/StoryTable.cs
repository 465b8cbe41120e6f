namespace Bouts;

/// <summary>
/// Whether all stars of the side stories can be won: players whose fingers follow a rule fight them, with the boxers that are lent, or with their own, as strong as
/// a chapter asks for.
/// </summary>
static class StoryTable
{
    /// <summary>What the chapters ask for, and how much more where they are hard.</summary>
    const double FirstLevel = 12, Growth = 3.1, OfHard = 2.2;

    /// <summary>Hard fights have numbers behind this one.</summary>
    const int Easy = 5000;

    sealed record Fought(int Fight, string Style, bool Wins, List<int> Stars);

    public static int Fight(Styles styles, int times, List<int> fights) => Helpers.Fight(
        [.. from fight in fights from style in styles.All from n in Enumerable.Range(0, times) select (fight, style, n)], one => Play(one.fight, one.style, one.n), bouts =>
        {
            foreach (var fight in bouts.GroupBy(bout => bout.Fight))
            {
                var best = fight.Where(bout => bout.Wins).MaxBy(bout => bout.Stars.Count);
                Console.WriteLine($"{fight.Key,5}   won {Figures.Percent(fight, bout => bout.Wins),3} %   stars "
                    + string.Join(' ', Enumerable.Range(1, 3).Select(star => $"{Figures.Percent(fight, bout => bout.Stars.Contains(star)),3} %"))
                    + $"   at once {best?.Stars.Count ?? 0}, by {best?.Style ?? "nobody"}");
            }
            foreach (var style in bouts.GroupBy(bout => bout.Style))
                Console.WriteLine($"{styles.Cell(style.Key)}won {Figures.Percent(style, bout => bout.Wins),3} % of {style.Count()}");
        });

    /// <summary>Those that are not hard, one after the other.</summary>
    public static List<int> All => [.. SubStoryModeTable.Instance.StageDatas.Keys.Where(id => id < Easy).Order()];

    static Fought Play(int fight, string style, int seed)
    {
        var (player, ears, stars) = (Fingers.Of(style, seed), new InGameEars(), new List<int>());
        var bout = BoutRun.Play(Helpers.Folder, () => Begin(fight, ears), seed + 1, keepsRecord: false, watch: () =>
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
        var own = stage.PlayerCharacterID > 0 ? Corner.Of(PublicCharacterTable.Instance.Get(stage.PlayerCharacterID)!)
            : RealAccounts.PlayerOf((FirstLevel + Growth * (fight % Easy / 100)) * (fight > Easy ? OfHard : 1));
        return (own, Corner.Of(PublicCharacterTable.Instance.Get(stage.OpponentCharacterID)!));
    }
}
