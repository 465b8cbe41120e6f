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

    /// <summary>The smallest value; the largest there is for none at all.</summary>
    public static double Min(params double[] values) => values.Aggregate(double.MaxValue, (min, value) => value < min ? value : min);
    public static float Min(params float[] values) => values.Aggregate(float.MaxValue, (min, value) => value < min ? value : min);
    public static long Min(params long[] values) => values.Aggregate(long.MaxValue, Math.Min);
    public static int Min(params int[] values) => values.Aggregate(int.MaxValue, Math.Min);
    public static decimal Min(params decimal[] values) => values.Aggregate(decimal.MaxValue, Math.Min);

    public static int GCD(int value1, int value2)
    {
        ArgumentOutOfRangeException.ThrowIfZero(value1);
        ArgumentOutOfRangeException.ThrowIfZero(value2);
        var (x, y) = (Math.Abs(value1), Math.Abs(value2));
        while (y != 0)
            (x, y) = (y, x % y);
        return x;
    }
}
