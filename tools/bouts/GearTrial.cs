using System.Globalization;

namespace Bouts;

/// <summary>What the level of a piece of gear is worth: two equals fight in changing corners, and one of them has trained his.</summary>
static class GearTrial
{
    const int Rank = 5;

    public static async Task<int> Tell(int design, int level, int other, int times)
    {
        var won = await Helpers.Ask(times, "--gear", $"{design}", $"{level}", $"{other}", $"{times}");
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{design} at level {level} against level {other}: {won.Count(line => line == "won")} of {won.Count} bouts won"));
        return won.Count == times ? 0 : 1;
    }

    public static void Play(string folder, int share, int of, int design, int level, int other, int times)
    {
        Helpers.LoadTables(folder);
        for (var seed = 1 + share; seed <= times; seed += of)
        {
            var isBlue = seed % 2 == 0;
            var (trained, plain) = (new Corner(isBlue ? 1001 : 1006, Rank, Gear: [(design, level)]), new Corner(isBlue ? 1006 : 1001, Rank, Gear: [(design, other)]));
            var wins = isBlue ? BoutRun.Play(folder, seed, trained, plain).PlayerWins : !BoutRun.Play(folder, seed, plain, trained).PlayerWins;
            Console.WriteLine(Helpers.Mark + (wins ? "won" : "lost"));
        }
    }
}
