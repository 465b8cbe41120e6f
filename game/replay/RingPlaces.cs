namespace Game.Replay;

/// <summary>Places in the ring in three letters each: a record has no room for thousands of numbers.</summary>
public static class RingPlaces
{
    /// <summary>Seconds between two places of a boxer.</summary>
    public const float Interval = 0.2f;

    /// <summary>Length of a place.</summary>
    const int Length = 3;

    const string Letters = "0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz";

    /// <summary>Cells in a row. Their odd number gives the middle of the ring a cell, and all of them fit into three letters.</summary>
    const int Cells = 487;

    /// <summary>A little more than a centimetre.</summary>
    const float Cell = 0.13f;

    /// <summary>Outside the ropes is as good as at them.</summary>
    public static string Write(Vector3 place)
    {
        var cell = (Row(place.Z) * Cells) + Row(place.X);
        return string.Concat(Letters[cell / Letters.Length / Letters.Length], Letters[cell / Letters.Length % Letters.Length], Letters[cell % Letters.Length]);

        static int Row(float way) => Math.Clamp((int)MathF.Round(way / Cell) + (Cells / 2), 0, Cells - 1);
    }

    /// <summary>What is no place ends the reading.</summary>
    public static List<Vector3> Read(string text) => [.. CellsOf(text).Select(cell => new Vector3((cell % Cells) - (Cells / 2), 0, (cell / Cells) - (Cells / 2)) * Cell)];

    /// <summary>Both as seen from the other corner, which lies across the middle.</summary>
    public static string Swap(string text) => string.Concat(Read(text).Chunk(2).SelectMany(pair => pair.Reverse()).Select(place => Write(Vector3.Zero - place)));

    static IEnumerable<int> CellsOf(string text)
    {
        for (var i = 0; i + Length <= text.Length; i += Length)
        {
            var cell = 0;
            for (var k = 0; k < Length; k++)
            {
                var letter = Letters.IndexOf(text[i + k], StringComparison.Ordinal);
                if (letter < 0)
                    yield break;
                cell = (cell * Letters.Length) + letter;
            }
            if (cell >= Cells * Cells)
                yield break;
            yield return cell;
        }
    }
}
