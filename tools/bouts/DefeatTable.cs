namespace Bouts;

/// <summary>What the coach tells players of different habits who have lost: each should mostly hear of his own.</summary>
static class DefeatTable
{
    /// <summary>Opponents of the first tour.</summary>
    const int Opponents = 15;

    static readonly short[] _skills = [601, 101, 901];

    /// <param name="Reason">Empty when he won.</param>
    sealed record Fought(string Style, string Reason);

    public static int Fight(Styles styles, int times) => Helpers.Fight(
        [.. from style in styles.All from n in Enumerable.Range(0, Opponents * times) select (style, n)], bout => Play(bout.style, bout.n), bouts =>
        {
            Console.WriteLine($"{styles.Cell("style")}lost   and heard");
            foreach (var style in bouts.GroupBy(bout => bout.Style))
            {
                var lost = style.Where(bout => bout.Reason.Length > 0).ToList();
                Console.WriteLine($"{styles.Cell(style.Key)}{lost.Count,4}   " + string.Join("  ", lost.GroupBy(bout => bout.Reason).OrderByDescending(same => same.Count())
                    .Select(same => $"{same.Key["Defeat_".Length..]} {Figures.Percent(lost, bout => bout.Reason == same.Key)} %")));
            }
        });

    /// <summary>Against opponents of the arcade, by somebody of their level who wears nothing special.</summary>
    static Fought Play(string style, int n)
    {
        var (row, player, reason, frame) = (ArcadeNpcTable.Instance.GetOpponent(n % Opponents)!, Fingers.Of(style, n), "", 0);
        var bout = BoutRun.Play(Helpers.Folder, n + 1, new Corner(1001, Level: row.Level, Skills: _skills), Corner.Of(row), watch: () =>
        {
            player.Frame();
            if (frame++ % 20 != 0 || GameManager.player is not { } me || GameManager.enemy is not { } him)
                return;
            DefeatReason.Tell(me, him);
            reason = DefeatReason.Reason;
        });
        if (bout.PlayerWins)
            return new(style, "");

        // Who loses again hears something else.
        DefeatReason.Remember();
        return new(style, reason);
    }
}
