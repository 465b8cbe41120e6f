namespace Game.Core;

/// <summary>
/// The speed of game time: the product of factors, one for each who slows it, stops it or speeds it up. Nobody else writes the
/// engine's scale.
/// </summary>
public static class TimeEx
{
    public const float DefaultTimeScale = 1;

    static readonly Dictionary<string, float> _timeScaleList = [];

    public static float time => Clock.time;

    public static float timeScale { get; private set; } = DefaultTimeScale;

    public static float gameManagerTimeScale { get => Get("GameManager"); set => Set("GameManager", value); }

    public static float sequenceTimeScale { get => Get("Sequence"); set => Set("Sequence", value); }

    public static float gameSpeedBoostScale { get => Get("GameSpeedBoost"); set => Set("GameSpeedBoost", value); }

    public static void Reset()
    {
        _timeScaleList.Clear();
        Refresh();
    }

    /// <summary>Who holds the time, for the log.</summary>
    public static string Report() => $"[Time] Current Time Scale: {timeScale}\n{string.Concat(_timeScaleList.Select(factor => $"{factor.Key}:{factor.Value}\n"))}";

    static float Get(string key) => _timeScaleList.GetValueOrDefault(key, DefaultTimeScale);

    static void Set(string key, float scale)
    {
        if (scale == DefaultTimeScale)
            _timeScaleList.Remove(key);
        else
            _timeScaleList[key] = Math.Max(0, scale);
        Refresh();
    }

    static void Refresh()
    {
        timeScale = DefaultTimeScale;
        foreach (var factor in _timeScaleList.Values)
            timeScale *= factor;
        Clock.scale = timeScale;
    }
}
