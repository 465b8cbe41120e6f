namespace Bouts;

/// <summary>How hard the opponents of the arcade are: each fights the same computer boxer, who is as strong as players are by then.
/// Only a knock-out beats them.</summary>
static class Ladder
{
    /// <summary>He boxes as well as a player who has found his way, and no better towards the end.</summary>
    const int Rank = 5;

    /// <summary>A computer reads nobody. So much stronger than a player must it be to win about half of its bouts.</summary>
    const double OfComputer = 1.6;

    static readonly short[] _skills = [601, 101, 901];

    sealed record Fought(int Opponent, BoutResult Bout);

    public static int Climb(int times, List<int> opponents) => Helpers.Fight(
        [.. from opponent in opponents from seed in Enumerable.Range(1, times) select (opponent, seed)], one => Play(one.opponent, one.seed), all =>
        {
            Console.WriteLine("opponent               level  against  beaten  he falls  other falls  rounds  seconds");
            foreach (var opponent in all.GroupBy(one => one.Opponent))
            {
                var (row, bouts) = (RowOf(opponent.Key), opponent.Select(one => one.Bout).ToList());
                Console.WriteLine($"{opponent.Key,2} {StringTable.Instance.GetItem(row.Name),-20}{row.Level,5}{LevelAt(opponent.Key),9}"
                    + $"{Figures.Percent(bouts, bout => bout.PlayerWins && bout.IsKnockOut),6} %"
                    + $"{bouts.Average(bout => bout.EnemyDowns),10:0.0}{bouts.Average(bout => bout.PlayerDowns),13:0.0}"
                    + $"{bouts.Average(bout => bout.Rounds),8:0.0}{bouts.Average(bout => bout.Seconds),9:0}");
            }
        });

    static Fought Play(int opponent, int seed) =>
        new(opponent, BoutRun.Play(Helpers.Folder, seed, new(1001, Rank, LevelAt(opponent), Skills: _skills), Corner.Of(RowOf(opponent))));

    static int LevelAt(int opponent) => (int)Math.Round(OfComputer * RealAccounts.LevelFor(Career.Strength.OfArcade(opponent)));

    static ArcadeNpcData RowOf(int opponent) => ArcadeNpcTable.Instance.GetOpponent(opponent - 1)!;
}
