using System.Diagnostics;

namespace Bouts;

/// <summary>What a thousand bouts say of the balance, each figure with the range in which players have fun.</summary>
static class Summary
{
    public static int Fight(int count)
    {
        var watch = Stopwatch.StartNew();
        return Helpers.Fight([.. Enumerable.Range(1, count)], seed => Plan.Of(seed).Play(Helpers.Folder), bouts => Tell(bouts, watch.Elapsed));
    }

    static void Tell(List<Played> bouts, TimeSpan time)
    {
        var even = bouts.Where(bout => bout.IsEven).ToList();
        Row("equals: the player's corner wins", even, bout => bout.Result.PlayerWins, 45, 55);
        Row("bouts with a knock-down", bouts, bout => bout.Downs > 0, 40, 80);
        Row("bouts that end by knock-out", bouts, bout => bout.Result.IsKnockOut, 15, 60);
        for (var rank = 2; rank <= Plan.Ranks; rank++)
            Row($"rank {rank} beats rank {rank - 1}", bouts.FindAll(bout => !bout.IsEven && Math.Max(bout.PlayerRank, bout.EnemyRank) == rank), bout => bout.HigherWins, 60, 80);

        Console.WriteLine();
        Console.WriteLine("rank  blue wins  falls of blue and red  knock-outs  rounds  seconds");
        foreach (var rank in even.GroupBy(bout => bout.PlayerRank).OrderBy(group => group.Key))
            Console.WriteLine($"{rank.Key,4}  {Figures.Percent(rank, bout => bout.Result.PlayerWins),7} %  "
                + $"{rank.Average(bout => bout.Result.PlayerDowns),13:0.0} {rank.Average(bout => bout.Result.EnemyDowns),7:0.0}  "
                + $"{Figures.Percent(rank, bout => bout.Result.IsKnockOut),8} %  {rank.Average(bout => bout.Result.Rounds),6:0.0}  {rank.Average(bout => bout.Result.Seconds),7:0}");
        Console.WriteLine();
        Console.WriteLine($"{bouts.Count} bouts of {bouts.Sum(bout => bout.Result.Seconds) / 3600:0.0} hours in {time.TotalSeconds:0} s");
    }

    /// <summary>None when too few bouts were fought for it.</summary>
    static void Row(string name, List<Played> bouts, Func<Played, bool> isSo, double from, double to)
    {
        if (bouts.Count == 0)
            return;
        var percent = 100.0 * bouts.Count(isSo) / bouts.Count;
        Console.WriteLine($"{name,-36} {percent,5:0.0} %   {from:0} to {to:0}{(percent < from || percent > to ? "   <-- outside" : "")}");
    }
}
