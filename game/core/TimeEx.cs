namespace Game.Core;

/// <summary>
/// The speed of game time: the product of factors, one for each who slows it, stops it or speeds it up. Nobody else writes the
/// engine's scale.
/// </summary>
public static class TimeEx
{
    public const float DefaultTimeScale = 1;

    const string _gameManagerKey = "GameManager", _sequenceKey = "Sequence", _groggySystemKey = "GroggySystem", _gameSpeedBoostKey = "GameSpeedBoost";

    static readonly Dictionary<string, float> _timeScaleList = [];

    static TimeEx() => GameLoop.onBegin += Reset;

    public static float time => Clock.time;

    public static float timeScale { get; private set; } = DefaultTimeScale;

    /// <summary>Of whoever holds the game.</summary>
    public static float gameManagerTimeScale { get => GetTimeScale(_gameManagerKey); set => SetTimeScale(_gameManagerKey, value); }

    /// <summary>Of a scene that plays.</summary>
    public static float sequenceTimeScale { get => GetTimeScale(_sequenceKey); set => SetTimeScale(_sequenceKey, value); }

    /// <summary>Of a boxer who begins to stagger.</summary>
    public static float groggySystemTimeScale { get => GetTimeScale(_groggySystemKey); set => SetTimeScale(_groggySystemKey, value); }

    /// <summary>Of whoever wants to see things faster.</summary>
    public static float gameSpeedBoostScale { get => GetTimeScale(_gameSpeedBoostKey); set => SetTimeScale(_gameSpeedBoostKey, value); }

    public static void Reset()
    {
        _timeScaleList.Clear();
        RefreshTimeScale();
    }

    /// <summary>Who holds the time, for the log.</summary>
    public static string Report() => $"[Time] Current Time Scale: {timeScale}\n{string.Concat(_timeScaleList.Select(factor => $"{factor.Key}:{factor.Value}\n"))}";

    static float GetTimeScale(string key) => _timeScaleList.GetValueOrDefault(key, DefaultTimeScale);

    static void SetTimeScale(string key, float scale)
    {
        if (scale == DefaultTimeScale)
            _timeScaleList.Remove(key);
        else
            _timeScaleList[key] = Math.Max(0, scale);
        RefreshTimeScale();
    }

    static void RefreshTimeScale()
    {
        timeScale = DefaultTimeScale;
        foreach (var factor in _timeScaleList.Values)
            timeScale *= factor;
        Clock.scale = timeScale;
    }
}
