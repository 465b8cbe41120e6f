namespace Engine;

/// <summary>A stream of random numbers. The same seed gives the same numbers on every machine.</summary>
public sealed class RandomSource
{
    ulong state;

    public RandomSource(int seed) => state = (uint)seed;

    /// <summary>For everything that decides: the same seed and input repeat a match.</summary>
    public static RandomSource main { get; private set; } = new(0);

    /// <summary>For sparks, crowds and shaking cameras: what only looks good never changes a fight.</summary>
    public static RandomSource looks { get; private set; } = new(1);

    /// <summary>From here on both repeat what they gave after the same seed.</summary>
    public static void Begin(int seed) => (main, looks) = (new(seed), new(~seed));

    /// <summary>Both ends can come.</summary>
    public float Range(float from, float to) => (float)(from + ((double)to - from) * ((Next() >> 40) / (double)0xFFFFFF));

    /// <summary><paramref name="to"/> itself never comes, unless both are equal.</summary>
    public int Range(int from, int to)
    {
        if (to < from)
            (from, to) = (to + 1, from + 1);
        var span = (ulong)((long)to - from);
        return span == 0 ? from : (int)(from + (long)Math.BigMul(Next(), span, out _));
    }

    public T Pick<T>(IReadOnlyList<T> list) => list[Range(0, list.Count)];

    /// <summary>Puts the elements into another order, each as likely, and returns the same array.</summary>
    public T[] Shuffle<T>(T[] array)
    {
        for (var n = array.Length; n > 1; n--)
        {
            var k = Range(0, n);
            (array[k], array[n - 1]) = (array[n - 1], array[k]);
        }
        return array;
    }

    /// <summary>An index, each as likely as its share of the weights; −1 when nothing has any weight.</summary>
    public int GetRandomWeightedIndex(IReadOnlyList<float> weights)
    {
        var sum = 0.0;
        for (var i = 0; i < weights.Count; i++)
            sum += Math.Max(0, weights[i]);

        var point = (Next() >> 11) / (double)(1UL << 53) * sum;
        var last = -1;
        for (var i = 0; i < weights.Count; i++)
        {
            if (weights[i] <= 0)
                continue;
            last = i;
            point -= weights[i];
            if (point < 0)
                break;
        }
        return last;
    }

    ulong Next()
    {
        // SplitMix64: every state is a good one, so any seed will do.
        var x = state += 0x9E3779B97F4A7C15;
        x = (x ^ x >> 30) * 0xBF58476D1CE4E5B9;
        x = (x ^ x >> 27) * 0x94D049BB133111EB;
        return x ^ x >> 31;
    }
}
