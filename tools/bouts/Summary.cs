using System.Globalization;

namespace Bouts;

/// <summary>What a thousand bouts say of the balance, each figure with the range in which players have fun.</summary>
static class Summary
{
    public static void Tell(List<Played> bouts, TimeSpan time)
    {
        if (bouts.Count == 0)
            return;

        var even = bouts.Where(bout => bout.IsEven).ToList();
        Row("equals: the player's corner wins", Share(even, bout => bout.Result.PlayerWins), 45, 55);
        Row("bouts with a knock-down", Share(bouts, bout => bout.Downs > 0), 40, 80);
        Row("bouts that end by knock-out", Share(bouts, bout => bout.Result.IsKnockOut), 15, 60);
        for (var rank = 2; rank <= Plan.Ranks; rank++)
            Row($"rank {rank} beats rank {rank - 1}", Share([.. bouts.Where(bout => !bout.IsEven && Math.Max(bout.PlayerRank, bout.EnemyRank) == rank)], bout => bout.HigherWins), 60, 80);

        Console.WriteLine();
        Console.WriteLine("rank  blue wins  falls of blue and red  knock-outs  rounds  seconds");
        foreach (var rank in even.GroupBy(bout => bout.PlayerRank).OrderBy(group => group.Key))
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"{rank.Key,4}  {Share([.. rank], bout => bout.Result.PlayerWins),7:0} %  {rank.Average(bout => bout.Result.PlayerDowns),13:0.0} {rank.Average(bout => bout.Result.EnemyDowns),7:0.0}  "
                + $"{Share([.. rank], bout => bout.Result.IsKnockOut),8:0} %  {rank.Average(bout => bout.Result.Rounds),6:0.0}  {rank.Average(bout => bout.Result.Seconds),7:0}"));
        Console.WriteLine();
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"{bouts.Count} bouts of {bouts.Sum(bout => bout.Result.Seconds) / 3600:0.0} hours in {time.TotalSeconds:0} s"));
    }

    static void Row(string name, double percent, double from, double to) => Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
        $"{name,-36} {percent,5:0.0} %   {from:0} to {to:0}{(percent < from || percent > to ? "   <-- outside" : "")}"));

    static double Share(List<Played> bouts, Func<Played, bool> isSo) => bouts.Count == 0 ? double.NaN : 100.0 * bouts.Count(isSo) / bouts.Count;
}
