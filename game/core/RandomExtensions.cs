namespace Game.Core;

/// <summary>Chances without a memory, for what happens too seldom to show a pattern.</summary>
public static class RandomExtensions
{
    public const int InvalidIndex = -1;

    public static bool RandomPercent(int chance) => RandomSource.main.Range(0, 100) < chance;

    public static bool RandomPercent(float chance) => chance == 100 || RandomSource.main.Range(0f, 100f) < chance;

    /// <summary>Draws for a chance from 0 to 1. What is certain needs no luck.</summary>
    public static bool Random01(float chance) => chance == 1 || RandomSource.main.Range(0f, 1f) < chance;
}
