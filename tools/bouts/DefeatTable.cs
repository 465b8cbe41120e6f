namespace Bouts;

/// <summary>What the coach tells players of different habits who have lost: each should mostly hear of his own.</summary>
static class DefeatTable
{
    const string Styles = "jab,hook,upper,two,random,guard,dodge,into:HHU,wait:J,turn:JH,reader:500:60,reader:350:30";

    static readonly short[] _skills = [601, 101, 901];

    sealed record Lost(string Style, string Reason);

    public static async Task<int> Tell(string styles, int times)
    {
        styles = styles == "all" ? Styles : styles;
        var bouts = await Helpers.Ask<Lost>(15 * times * styles.Split(',').Length, "--defeats", styles, $"{times}");
        foreach (var style in bouts.GroupBy(bout => bout.Style))
        {
            Console.WriteLine($"{style.Key,-16}{style.Count(),4}   " + string.Join("  ", style.GroupBy(bout => bout.Reason).OrderByDescending(same => same.Count())
                .Select(same => $"{same.Key["Defeat_".Length..]} {100 * same.Count() / style.Count()} %")));
        }
        return bouts.Count > 0 ? 0 : 1;
    }

    /// <summary>Against opponents of the arcade, by somebody of their level who wears nothing special.</summary>
    public static void Play(string folder, int share, int of, string styles, int times)
    {
        Helpers.LoadTables(folder);
        var plan = styles.Split(',').SelectMany(style => Enumerable.Range(0, 15 * times).Select(n => (style, n))).ToList();
        for (var i = share; i < plan.Count; i += of)
        {
            var (style, n) = plan[i];
            var (row, player, reason, frame) = (ArcadeNpcTable.Instance.GetOpponent(n % 15)!, Fingers.Of(style, n), "", 0);
            var bout = BoutRun.Play(folder, n + 1, new Corner(1001, Level: row.Level, Skills: _skills), Corner.Of(row), watch: () =>
            {
                player.Frame();
                if (frame++ % 20 != 0 || GameManager.player is not { } me || GameManager.enemy is not { } him)
                    return;
                DefeatReason.Tell(me, him);
                reason = DefeatReason.Reason;
            });
            if (bout.PlayerWins)
                continue;

            // Who loses again hears something else.
            DefeatReason.Remember();
            Helpers.Answer(new Lost(style, reason));
        }
    }
}
