namespace Bench;

static class Figures
{
    /// <summary>The middle one: a busy moment of the machine spoils some of several, but not that.</summary>
    public static double Median(this IEnumerable<double> figures)
    {
        double[] ordered = [.. figures.Order()];
        return ordered[ordered.Length / 2];
    }
}
