namespace Career;

/// <summary>How strong a boxer is: the level that all his stats would have if they were equal, by where it comes from.</summary>
sealed record Strength(IReadOnlyDictionary<string, double> Sources)
{
    /// <summary>What a boxer is worth at level 0, and what a level adds.</summary>
    const double Least = 1800, OfLevel = 150;

    static readonly (string name, eClientStatTableType[] tables)[] _sources =
    [
        ("level", [eClientStatTableType.LevelStat]), ("gear", [eClientStatTableType.Gear]), ("gym", [eClientStatTableType.Gym]),
        ("clothes", [eClientStatTableType.CostumeCollection]), ("chips", [eClientStatTableType.BioGear, eClientStatTableType.BioGearCollection]),
    ];

    public double Total => Sources.Values.Sum();

    public static Strength Of(PlayerAccountData player) => new(_sources.ToDictionary(source => source.name, source =>
        (UIStatsPopup.GetUISourceValue(player.StatSystem, player.MainCharacterID, source.tables) - (source.name == "level" ? Least : 0)) / OfLevel));

    /// <summary>Of beating somebody who asks for a strength.</summary>
    public static double ChanceOf(double own, double asked) => 1 / (1 + Math.Exp(-0.62 - 16 * Math.Log((1 + 0.05 * own) / (1 + 0.05 * asked))));

    /// <summary>What the n-th opponent of the arcade asks for.</summary>
    public static double OfArcade(int n) => 1 + 0.6 * (n - 1) + 0.085 * (n - 1) * (n - 1);
}
