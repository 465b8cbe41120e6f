namespace Game.Core;

/// <summary>Small whole numbers without repeats, steps and echoes that people would notice.</summary>
public class FilteredRandomRange
{
    public const int DefaultRepeatingRunLength = 1;
    public const byte MinRange = 3;

    /// <summary>Some ranges are too small for all rules; then the last draw counts.</summary>
    const int OVER_CONSTRAINED_MAX_LOOPS = 50;

    /// <summary>The oldest first.</summary>
    readonly byte[] _hist = [3, 8, 0, 6, 7, 9, 7, 0, 3, 5];

    /// <summary>How often one number may come in a row.</summary>
    public int repeatingRunLength { get; set; } = DefaultRepeatingRunLength;

    /// <summary>A number from 0 up to the range, which itself never comes.</summary>
    public byte Next(byte range)
    {
        Array.Copy(_hist, 1, _hist, 0, _hist.Length - 1);
        for (var i = 0; i < OVER_CONSTRAINED_MAX_LOOPS; i++)
        {
            _hist[^1] = (byte)RandomSource.main.Range(0, range);
            if (!IsNoticed(range))
                break;
        }

        return _hist[^1];
    }

    bool IsNoticed(byte range)
    {
        int v = _hist[9], a = _hist[8], b = _hist[7], c = _hist[6], d = _hist[5];

        var run = _hist.Length - 1 - Array.FindLastIndex(_hist, number => number != v);
        var often = _hist.Count(number => number == v) >= range switch { >= 8 => 4, >= 5 => 5, _ => 6 };
        var steps = (a == v + 1 && b == v + 2 && (range >= 7 || c == v + 3)) || (a == v - 1 && b == v - 2 && (range >= 7 || c == v - 3));
        var half = range / 2;
        var oneHalf = range >= 9 && ((v < half && a < half && b < half && c < half && d < half)
                                     || (v >= half && a >= half && b >= half && c >= half && d >= half));
        var pairs = v == a && b == c;
        var alternation = range >= 4 && v == b && a == c;
        return run > repeatingRunLength || often || steps || oneHalf || pairs || alternation || (range >= 6 && IsEcho(v, a, b));
    }

    /// <summary>Whether the last three numbers stood together a little earlier, forwards or backwards.</summary>
    bool IsEcho(int v, int a, int b)
    {
        for (var s = 1; s <= 4; s++)
        {
            if ((_hist[s] == b && _hist[s + 1] == a && _hist[s + 2] == v) || (_hist[s] == v && _hist[s + 1] == a && _hist[s + 2] == b))
                return true;
        }

        return false;
    }
}
