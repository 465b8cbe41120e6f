namespace Engine;

/// <summary>Finds the name that somebody probably meant.</summary>
public static class Nearest
{
    /// <summary>"; nearest: OnOK", or nothing if no name is near.</summary>
    public static string Hint(string name, IEnumerable<string> names) => To(name, names) is { } best ? $"; nearest: {best}" : "";

    /// <summary>Null if no name is near.</summary>
    public static string? To(string name, IEnumerable<string> names)
    {
        var best = names.Distinct().Select(n => (name: n, way: Distance(name, n))).OrderBy(n => n.way).ThenBy(n => n.name, StringComparer.Ordinal).FirstOrDefault();
        return best.name != null && best.way <= Math.Max(2, name.Length / 2) ? best.name : null;
    }

    /// <summary>Letters to add, drop or change; a change of letter case counts a third.</summary>
    static float Distance(string a, string b)
    {
        Span<float> row = stackalloc float[b.Length + 1];
        for (var j = 0; j <= b.Length; j++)
            row[j] = j;
        for (var i = 1; i <= a.Length; i++)
        {
            var corner = row[0];
            row[0] = i;
            for (var j = 1; j <= b.Length; j++)
            {
                var change = a[i - 1] == b[j - 1] ? 0 : char.ToLowerInvariant(a[i - 1]) == char.ToLowerInvariant(b[j - 1]) ? 0.34f : 1;
                (corner, row[j]) = (row[j], Math.Min(corner + change, Math.Min(row[j], row[j - 1]) + 1));
            }
        }
        return row[b.Length];
    }
}
