namespace Rules.Leagues;

/// <summary>Who stands where in a ranking. Client and server count by it, and so does whoever pays for a place.</summary>
public static class Places
{
    /// <summary>Gives each row its place, from 1: equal points, same place.</summary>
    /// <param name="rows">The best first.</param>
    public static IEnumerable<(T Row, int Place)> Placed<T>(this IEnumerable<T> rows, Func<T, long> points)
    {
        var (place, last) = (0, 0L);
        foreach (var (index, row) in rows.Index())
        {
            if (place == 0 || points(row) != last)
                (place, last) = (index + 1, points(row));
            yield return (row, place);
        }
    }
}
