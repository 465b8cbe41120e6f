namespace Game.Core;

/// <summary>
/// Yes or no with a given chance, as people imagine chance: without long runs of one answer and without patterns. It remembers its
/// last answers, so each thing that is decided wants one of its own.
/// </summary>
public class FilteredRandomChance
{
    const int RandMax = 32767;
    const float PointRoundOffError = 1e-6f;

    /// <summary>
    /// How often the answers may change within the last twenty, and how long they may stay the same, up to each percentage of the
    /// rarer answer.
    /// </summary>
    static readonly (int Percent, int MaxAlternations, int MinAlternations, int MaxTrueRun, int MaxFalseRun)[] _limits =
    [
        (1, 2, 0, 1, 25), (5, 4, 0, 1, 25), (7, 4, 1, 1, 25), (9, 4, 1, 1, 15), (10, 6, 1, 1, 15), (13, 6, 1, 2, 14), (15, 6, 4, 2, 12),
        (17, 8, 4, 2, 12), (20, 8, 4, 2, 10), (23, 10, 4, 2, 10), (25, 10, 6, 2, 10), (27, 12, 6, 2, 10), (30, 12, 6, 2, 7), (34, 12, 8, 2, 7),
        (35, 12, 8, 3, 7), (37, 12, 8, 3, 6), (42, 12, 8, 3, 5), (45, 12, 10, 3, 4), (47, 14, 12, 3, 4), (50, 14, 12, 3, 3),
    ];

    /// <summary>The oldest first. For chances above one half it holds the opposite, so that one table of limits serves both sides.</summary>
    readonly bool[] _hist =
    [
        false, true, true, true, false, false, true, true, false, false, false, true, false, true, false, false, true, true, false, false,
    ];

    public bool Next(float chance)
    {
        Array.Copy(_hist, 1, _hist, 0, _hist.Length - 1);
        if (chance is <= 0 or >= 1)
            return _hist[^1] = chance >= 1;

        var isLikely = chance > 0.5f;
        var rarer = isLikely ? 1 - chance : chance;
        _hist[^1] = RoundChance(isLikely ? rarer - PointRoundOffError : rarer);
        _hist[^1] = Filter(Math.Max(1, (int)(rarer * 100 + 0.5f)));
        if (chance is >= 0.4f and <= 0.6f)
            BreakPattern();
        return _hist[^1] != isLikely;
    }

    /// <summary>One answer without a memory.</summary>
    protected bool RoundChance(float a) => (RandomSource.main.Range(0, RandMax) + 0.5) * (1.0 / RandMax) <= a;

    bool Filter(int percent)
    {
        var limit = Array.Find(_limits, row => percent <= row.Percent);
        var alternations = 0;
        for (var i = 1; i < _hist.Length; i++)
            alternations += _hist[i] == _hist[i - 1] ? 0 : 1;
        if (alternations > limit.MaxAlternations)
            _hist[^1] = _hist[^2];
        else if (alternations < limit.MinAlternations)
            _hist[^1] = !_hist[^2];

        var run = _hist.Length - 1 - Array.LastIndexOf(_hist, !_hist[^1]);
        return _hist[^1] ? run <= limit.MaxTrueRun : run > limit.MaxFalseRun;
    }

    /// <summary>Near one half people see four answers come again, or three of each.</summary>
    void BreakPattern()
    {
        if (_hist.AsSpan(16, 4).SequenceEqual(_hist.AsSpan(12, 4)))
            _hist[^1] = !_hist[^1];
        if (_hist[14] == _hist[15] && _hist[15] == _hist[16] && _hist[17] == _hist[18] && _hist[18] == _hist[19] && _hist[16] != _hist[17])
            _hist[^1] = !_hist[^1];
    }
}
