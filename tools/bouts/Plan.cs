namespace Bouts;

/// <summary>Who fights under a seed: equals under the odd ones, neighbours of the ranking under the even ones.</summary>
public sealed record Plan(int Seed, int PlayerRank, int EnemyRank)
{
    public const int Ranks = 8;

    public static Plan Of(int seed)
    {
        var n = seed / 2;
        if (seed % 2 == 1)
            return new(seed, 1 + (n % Ranks), 1 + (n % Ranks));

        // The better one stands in either corner equally often.
        var lower = 1 + (n % (Ranks - 1));
        return n / (Ranks - 1) % 2 == 0 ? new(seed, lower, lower + 1) : new(seed, lower + 1, lower);
    }

    /// <summary>Two who weigh the same, in changing corners.</summary>
    public (Corner player, Corner enemy) Corners =>
        Seed / 2 / Ranks % 2 == 0 ? (new(1001, PlayerRank), new(1006, EnemyRank)) : (new(1006, PlayerRank), new(1001, EnemyRank));

    public Played Play(string folder, bool draws = false, float seconds = float.PositiveInfinity) =>
        new(Seed, PlayerRank, EnemyRank, BoutRun.Play(folder, Seed, Corners.player, Corners.enemy, draws, seconds));
}

/// <summary>A bout that was fought.</summary>
public sealed record Played(int Seed, int PlayerRank, int EnemyRank, BoutResult Result)
{
    public bool IsEven => PlayerRank == EnemyRank;

    public bool HigherWins => Result.PlayerWins == PlayerRank > EnemyRank;

    public int Downs => Result.PlayerDowns + Result.EnemyDowns;
}
