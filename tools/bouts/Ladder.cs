using System.Globalization;

namespace Bouts;

/// <summary>How hard the opponents of the arcade are: each fights the same computer boxer, who has grown as far as players have by then.
/// Only a knock-out beats them.</summary>
static class Ladder
{
    /// <summary>He boxes as well as a player who has found his way, and no better towards the end.</summary>
    const int Rank = 5;

    public static void Climb(string folder, int times, int first)
    {
        Helpers.LoadTables(folder);
        Console.WriteLine("opponent               level  beaten  he falls  other falls  rounds  seconds");
        foreach (var row in Enumerable.Range(first - 1, ArcadeNpcTable.Instance.opponentCount - first + 1).Select(place => ArcadeNpcTable.Instance.GetOpponent(place)!).ToList())
        {
            var bouts = Enumerable.Range(1, times).Select(seed => BoutRun.Play(folder, seed, new(1001, Rank, row.Level), Corner.Of(row))).ToList();
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"{row.NpcID} {StringTable.Instance.GetItem(row.Name),-18} {row.Level,5} {100.0 * bouts.Count(bout => bout.PlayerWins && bout.IsKnockOut) / times,5:0} % "
                + $"{bouts.Average(bout => bout.EnemyDowns),9:0.0} {bouts.Average(bout => bout.PlayerDowns),12:0.0} "
                + $"{bouts.Average(bout => bout.Rounds),7:0.0} {bouts.Average(bout => bout.Seconds),8:0}"));
        }
    }
}
