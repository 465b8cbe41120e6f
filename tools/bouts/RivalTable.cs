namespace Bouts;

/// <summary>How players, as strong as a grade of the rival league asks for, fare against its people. From the fourth grade on the others of the league
/// fight: see <see cref="LeagueTable"/>.</summary>
static class RivalTable
{
    /// <summary>Eight in each grade, from easy to hard and again.</summary>
    const int First = 3001, Grades = 3, Each = 8, Steps = 4;

    /// <summary>What a first grade asks for of each stat, and how much more each next one does.</summary>
    const double FirstLevel = 32, Growth = 1.32;

    sealed record Fought(string Style, int Grade, int Step, bool Wins, float Seconds);

    public static int Fight(Styles styles, int times) => Helpers.Fight(
        [.. from style in styles.All from n in Enumerable.Range(0, Grades * Each * times) select (style, n)], bout => Play(bout.style, bout.n), bouts =>
        {
            var grades = string.Concat(Enumerable.Range(1, Grades).Select(grade => $"{grade,4}"));
            Console.WriteLine($"{styles.Cell("won, % of grade")}{grades}   of the easiest to the hardest{"all",7}  seconds");
            foreach (var style in bouts.GroupBy(bout => bout.Style))
                Console.WriteLine($"{styles.Cell(style.Key)}{Won(style, Grades, bout => bout.Grade)}   {Won(style, Steps, bout => bout.Step)}"
                    + $"{Figures.Percent(style, bout => bout.Wins),20}{style.Average(bout => bout.Seconds),9:0}");
        });

    static string Won(IEnumerable<Fought> bouts, int groups, Func<Fought, int> group) =>
        string.Concat(Enumerable.Range(1, groups).Select(n => $"{Figures.Percent(bouts.Where(bout => group(bout) == n), bout => bout.Wins),4}"));

    static Fought Play(string style, int n)
    {
        var (place, grade) = (n % (Grades * Each), n % (Grades * Each) / Each);
        var own = RealAccounts.PlayerOf(FirstLevel * Math.Pow(Growth, grade), $"rival-{grade + 1}", n);
        var player = Fingers.Of(style, n);
        var bout = BoutRun.Play(Helpers.Folder, n + 1, own, Corner.Of(PublicCharacterTable.Instance.Get(First + place)!), watch: player.Frame);
        return new(style, grade + 1, 1 + place % Steps, bout.PlayerWins, bout.Seconds);
    }
}
