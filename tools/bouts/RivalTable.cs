namespace Bouts;

/// <summary>How players, as strong as a grade of the rival league asks for, fare against its people. From the fourth grade on the others of the league
/// fight: see <see cref="LeagueTable"/>.</summary>
static class RivalTable
{
    /// <summary>Eight in each grade, from easy to hard and again.</summary>
    const int First = 3001, Grades = 3, Each = 8, Steps = 4;

    const int Rico = 1001;

    /// <summary>What a first grade asks for of each stat, and how much more each next one does.</summary>
    const double FirstLevel = 32, Growth = 1.32;

    sealed record Fought(string Style, int Grade, int Step, bool Wins, float Seconds);

    public static async Task<int> Tell(string styles, int times)
    {
        var all = styles.Split(',').Length * Grades * Each * times;
        var bouts = await Helpers.Ask<Fought>(all, "--rivals", styles, $"{times}");
        Console.WriteLine($"won, % of grade {string.Concat(Enumerable.Range(1, Grades).Select(grade => $"{grade,4}"))}   of the easiest to the hardest{"all",7}  seconds");
        foreach (var style in bouts.GroupBy(bout => bout.Style))
            Console.WriteLine($"{style.Key,-16}{Won(style, Grades, bout => bout.Grade)}{Won(style, Steps, bout => bout.Step)}{Percent(style),20}{style.Average(bout => bout.Seconds),9:0}");
        return bouts.Count == all ? 0 : 1;

        static string Won(IEnumerable<Fought> bouts, int groups, Func<Fought, int> group) =>
            string.Concat(Enumerable.Range(1, groups).Select(n => $"{Percent(bouts.Where(bout => group(bout) == n)),4}"));

        static string Percent(IEnumerable<Fought> bouts) => $"{100 * bouts.Average(bout => bout.Wins ? 1 : 0):0}";
    }

    public static void Play(string folder, int share, int of, string styles, int times)
    {
        Helpers.LoadTables(folder);
        var plan = styles.Split(',').SelectMany(style => Enumerable.Range(0, Grades * Each * times).Select(n => (style, n)));
        foreach (var (style, n) in plan.Where((_, place) => place % of == share))
        {
            var (place, grade) = (n % (Grades * Each), n % (Grades * Each) / Each);
            var asked = FirstLevel * Math.Pow(Growth, grade);
            var own = RealAccounts.Find($"rival-{grade + 1}", n, asked) is { } account ? Corner.Of(account, 0) : new(Rico, Level: (int)Math.Round(asked), Skills: [601, 902]);
            var player = Fingers.Of(style, n);
            var bout = BoutRun.Play(folder, n + 1, own, Corner.Of(PublicCharacterTable.Instance.Get(First + place)!), watch: player.Frame);
            Helpers.Answer(new Fought(style, grade + 1, 1 + place % Steps, bout.PlayerWins, bout.Seconds));
        }
    }
}
