namespace Bouts;

/// <summary>The cells of tables.</summary>
static class Figures
{
    /// <summary>A dash where nobody fought.</summary>
    public static string Percent<T>(IEnumerable<T> bouts, Func<T, bool> which)
    {
        var all = bouts.ToList();
        return all.Count > 0 ? $"{100.0 * all.Count(which) / all.Count:0}" : "-";
    }
}
