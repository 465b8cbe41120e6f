namespace Bouts;

/// <summary>What the level of a piece of gear is worth: two equals fight in changing corners, and one of them has trained his.</summary>
static class GearTrial
{
    const int Rank = 5;

    /// <exception cref="WrongOrder">That piece does not exist, or does not grow so far.</exception>
    public static int Fight(int design, int level, int other, int times)
    {
        if (GearItemTable.Instance.Get(design) is not { MainOption_GroupID: > 0 } row)
            throw new WrongOrder($"There is no gear {design}.");
        if (Math.Max(level, other) > row.GetMaxLevel())
            throw new WrongOrder($"{design} grows to level {row.GetMaxLevel()}.");
        return Helpers.Fight([.. Enumerable.Range(1, times)], seed => Play(seed, design, level, other),
            won => Console.WriteLine($"{design} at level {level} against level {other}: {won.Count(wins => wins)} of {times} bouts won"));
    }

    static bool Play(int seed, int design, int level, int other)
    {
        var isBlue = seed % 2 == 0;
        var (trained, plain) = (new Corner(isBlue ? 1001 : 1006, Rank, Gear: [(design, level)]), new Corner(isBlue ? 1006 : 1001, Rank, Gear: [(design, other)]));
        return isBlue ? BoutRun.Play(Helpers.Folder, seed, trained, plain).PlayerWins : !BoutRun.Play(Helpers.Folder, seed, plain, trained).PlayerWins;
    }
}
