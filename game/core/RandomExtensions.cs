namespace Game.Core;

/// <summary>Chances without a memory, for what happens too seldom to show a pattern.</summary>
public static class RandomExtensions
{
    public const int InvalidIndex = -1;

    public static bool RandomPercent(int chance) => RandomSource.main.Range(0, 100) < chance;

    public static bool RandomPercent(float chance) => chance == 100 || RandomSource.main.Range(0f, 100f) < chance;

    /// <summary>Draws for a chance from 0 to 1. What is certain needs no luck.</summary>
    public static bool Random01(float chance) => chance == 1 || RandomSource.main.Range(0f, 1f) < chance;

    /// <summary>Swaps elements at random, as many times as take part: the first so many, or all.</summary>
    public static void Shuffle<T>(this List<T>? targetList, int count = 0)
    {
        var part = count > 0 ? count : targetList?.Count ?? 0;
        for (var n = 0; n < part; n++)
        {
            var (i, j) = (RandomSource.main.Range(0, part), RandomSource.main.Range(0, part));
            (targetList![i], targetList[j]) = (targetList[j], targetList[i]);
        }
    }
}
