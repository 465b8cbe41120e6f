namespace Game.Core;

/// <summary>Chances without a memory, for what happens too seldom to show a pattern.</summary>
public static class RandomExtensions
{
    public const int InvalidIndex = -1;

    public static bool RandomPercent(int chance) => RandomSource.main.Range(0, 100) < chance;

    public static bool RandomPercent(float chance) => chance == 100 || RandomSource.main.Range(0f, 100f) < chance;
}
