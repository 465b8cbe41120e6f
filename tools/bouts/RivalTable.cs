namespace Bouts;

/// <summary>How a player, as strong as a grade of the rival league asks for, fares against its people. From the fourth grade on the others of the league
/// fight: see <see cref="LeagueTable"/>.</summary>
static class RivalTable
{
    /// <summary>Eight in each grade, from easy to hard and again.</summary>
    const int First = 3001, Grades = 3, Each = 8, Steps = 4;

    const int Rico = 1001;

    /// <summary>What a first grade asks for of each stat, and how much more each next one does.</summary>
    const double FirstLevel = 32, Growth = 1.32;

    sealed record Fought(int Grade, int Step, bool Wins, float Seconds);

    public static async Task<int> Tell(string style, int times)
    {
        var all = Grades * Each * times;
        var bouts = await Helpers.Ask<Fought>(all, "--rivals", style, $"{times}");
        foreach (var group in bouts.GroupBy(bout => (bout.Grade, bout.Step)).OrderBy(group => group.Key))
            Console.WriteLine($"grade {group.Key.Grade}, opponent {group.Key.Step}   won {Won(group),3:0} %   after {group.Average(bout => bout.Seconds):0} s");
        if (bouts.Count > 0)
            Console.WriteLine($"all   won {Won(bouts):0} %");
        return bouts.Count == all ? 0 : 1;

        static double Won(IEnumerable<Fought> bouts) => 100 * bouts.Average(bout => bout.Wins ? 1 : 0);
    }

    public static void Play(string folder, int share, int of, string style, int times)
    {
        Helpers.LoadTables(folder);
        foreach (var n in Enumerable.Range(0, Grades * Each * times).Where(n => n % of == share))
        {
            var (place, grade) = (n % (Grades * Each), n % (Grades * Each) / Each);
            var level = (int)Math.Round(FirstLevel * Math.Pow(Growth, grade));
            var player = Fingers.Of(style, n);
            var bout = BoutRun.Play(folder, n + 1, new(Rico, Level: level, Skills: [601, 902]), Corner.Of(PublicCharacterTable.Instance.Get(First + place)!), watch: player.Frame);
            Helpers.Answer(new Fought(grade + 1, 1 + place % Steps, bout.PlayerWins, bout.Seconds));
        }
    }
}
