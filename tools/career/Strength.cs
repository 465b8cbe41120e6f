namespace Career;

/// <summary>How strong a boxer is: the level that all his stats would have if they were equal, by where it comes from.</summary>
sealed record Strength(IReadOnlyDictionary<string, double> Sources)
{
    /// <summary>What each group of stats is worth in a fight, together 1: tools/bouts --growth tells.</summary>
    static readonly (double worth, StatType[] stats)[] _worths =
    [
        (0.5, [StatType.POWER_JAB, StatType.POWER_HOOK, StatType.POWER_UPPERCUT]), (0.1, [StatType.COMBINATION_JAB, StatType.COMBINATION_HOOK, StatType.COMBINATION_UPPERCUT]),
        (0.1, [StatType.RESIST_JAB, StatType.RESIST_HOOK, StatType.RESIST_UPPERCUT]), (0.1, [StatType.HEALTH]),
        (0.05, [StatType.SPEED_JAB, StatType.SPEED_HOOK, StatType.SPEED_UPPERCUT]),
        (0.05, [StatType.SPEED_DOWN_JAB, StatType.SPEED_DOWN_HOOK, StatType.SPEED_DOWN_UPPERCUT]),
        (0.1, [StatType.COMBINATION_DOWN_JAB, StatType.COMBINATION_DOWN_HOOK, StatType.COMBINATION_DOWN_UPPERCUT]),
    ];

    static readonly (string name, eClientStatTableType[] tables)[] _sources =
    [
        ("level", [eClientStatTableType.LevelStat]), ("gear", [eClientStatTableType.Gear]), ("gym", [eClientStatTableType.Gym]),
        ("clothes", [eClientStatTableType.CostumeCollection]), ("chips", [eClientStatTableType.BioGear, eClientStatTableType.BioGearCollection]),
    ];

    /// <summary>Some opponents of the arcade, and who beats them in two of three fights: tools/bouts --players tells. Between them it rises evenly.</summary>
    static readonly (int n, double asks)[] _arcade = [(1, 0.5), (5, 3), (10, 13), (15, 26), (20, 38), (25, 54), (30, 77), (45, 192)];

    public double Total => Sources.Values.Sum();

    public static Strength Of(BasePlayerData player) => new(_sources.ToDictionary(source => source.name, source =>
        _worths.Sum(group => group.worth * group.stats.Average(stat => source.tables.Sum(table => UIStatsPopup.LevelOf(player.StatSystem, player.MainCharacterID, table, stat))))));

    /// <summary>Of beating somebody who asks for a strength.</summary>
    public static double ChanceOf(double own, double asked) => 1 / (1 + Math.Exp(-0.62 - 16 * Math.Log((1 + 0.05 * own) / (1 + 0.05 * asked))));

    /// <summary>What somebody with so many star points asks for.</summary>
    public static double OfLeague(long points) => People.LevelOfStarPoints(points);

    /// <summary>What the n-th opponent of the arcade asks for.</summary>
    public static double OfArcade(int n)
    {
        var next = Math.Max(1, Array.FindIndex(_arcade, known => known.n >= n));
        var (from, to) = n > _arcade[^1].n ? (_arcade[^2], _arcade[^1]) : (_arcade[next - 1], _arcade[next]);
        return from.asks + (to.asks - from.asks) * (n - from.n) / (to.n - from.n);
    }
}
