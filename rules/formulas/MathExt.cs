namespace Rules.Formulas;

/// <summary>
/// Rounding as client and server agreed on. Halves go away from zero, other than in <see cref="Math.Round(double)"/>, and each result
/// passes through a 32-bit number.
/// </summary>
public static class MathExt
{
    public static int Sign(decimal x) => Math.Sign(x);
    public static int Sign(double x) => Math.Sign(x);

    /// <summary>Without the fraction.</summary>
    public static int Integer(decimal x) => decimal.ToInt32(x);
    public static int Integer(double x) => (int)Math.Truncate(x);

    public static decimal Fraction(decimal x) => x - decimal.Truncate(x);
    public static double Fraction(double x) => x - Math.Truncate(x);

    /// <summary>Away from zero to the next whole number.</summary>
    public static decimal RoundUp(decimal x) => Integer(x) + Sign(Fraction(x));
    public static double RoundUp(double x) => Integer(x) + Sign(Fraction(x));

    /// <summary>To the nearest whole number, halves away from zero.</summary>
    public static decimal Round(decimal x) => Integer(x) + Integer(Fraction(x) * 2);
    public static double Round(double x) => Integer(x) + Integer(Fraction(x) * 2);

    /// <summary>To the whole number below.</summary>
    public static decimal Fix(decimal x) => x >= 0 || Fraction(x) == 0 ? Integer(x) : Integer(x) - 1;
    public static double Fix(double x) => x >= 0 || Fraction(x) == 0 ? Integer(x) : Integer(x) - 1;

    /// <summary>To the whole number above.</summary>
    public static decimal RoundUpFix(decimal x) => Fix(x) + (Fraction(x) == 0 ? 0 : 1);
    public static double RoundUpFix(double x) => Fix(x) + (Fraction(x) == 0 ? 0 : 1);

    /// <summary>To the nearest whole number, halves up.</summary>
    public static decimal RoundFix(decimal x) => Fix(x + 0.5m);
    public static double RoundFix(double x) => Fix(x + 0.5);

    /// <summary>To so many decimals, halves away from zero.</summary>
    public static decimal RoundTo(decimal x, int d)
    {
        var p = (decimal)Math.Pow(10, d);
        return Round(x * p) / p;
    }

    public static double RoundTo(double x, int d)
    {
        var p = Math.Pow(10, d);
        return Round(x * p) / p;
    }

    public static double Ceiling(double x, int digits)
    {
        var p = Math.Pow(10, digits);
        return Math.Ceiling(p * x) / p;
    }

    /// <summary>The smallest value; the largest there is for none at all.</summary>
    public static double Min(params double[] values) => values.Aggregate(double.MaxValue, (min, value) => value < min ? value : min);
    public static float Min(params float[] values) => values.Aggregate(float.MaxValue, (min, value) => value < min ? value : min);
    public static long Min(params long[] values) => values.Aggregate(long.MaxValue, Math.Min);
    public static int Min(params int[] values) => values.Aggregate(int.MaxValue, Math.Min);
    public static decimal Min(params decimal[] values) => values.Aggregate(decimal.MaxValue, Math.Min);

    /// <summary>A number from a up to b, b excluded, that a seed decides on.</summary>
    public static int GetRandomMedian(int seed, int a, int b) => a + (a == b ? Math.Abs(seed) : Math.Abs(seed) % (b - a));

    public static int GCD(int value1, int value2)
    {
        ArgumentOutOfRangeException.ThrowIfZero(value1);
        ArgumentOutOfRangeException.ThrowIfZero(value2);
        var (x, y) = (Math.Abs(value1), Math.Abs(value2));
        while (y != 0)
            (x, y) = (y, x % y);
        return x;
    }

    public static int LCM(int value1, int value2) => checked((int)(Math.Abs((long)value2) * (Math.Abs(value1) / GCD(value1, value2))));

    public static int LCM(IReadOnlyList<int> numbers) => numbers.Skip(1).Aggregate(numbers[0], LCM);

    public static T Clamp<T>(T value, T min, T max)
        where T : IComparable<T> => value.CompareTo(min) < 0 ? min : value.CompareTo(max) > 0 ? max : value;
}
