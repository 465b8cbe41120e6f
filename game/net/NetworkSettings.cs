namespace Game.Net;

/// <summary>How long a request may take, by country.</summary>
public sealed class NetworkSettings : Settings<NetworkSettings>
{
    public int _DefaultTimeoutSeconds = 8;

    /// <summary>Seconds without an answer after which a line may be dead.</summary>
    public float _LongestSilence = 3;

    /// <summary>How often web pages are loaded again. Requests to the game server have a limit of their own.</summary>
    public int _RetryCountMax = 2;

    public int _RetryTimeoutSecondsMax = 20;
    public LocaleSettings[] locales = [];

    Dictionary<string, LocaleSettings>? localeTable;

    public int RetryCountMax => _RetryCountMax;

    /// <summary>Seconds for a first try.</summary>
    [Runtime]
    public int TimeoutSeconds { get; private set; }

    public void Set(string country) => TimeoutSeconds = GetTimeoutSeconds(country);

    public int GetTimeoutSeconds(string country) => localeTable?.GetValueOrDefault(country)?.timeOutSeconds ?? _DefaultTimeoutSeconds;

    /// <summary>Later tries get more time, up to a limit.</summary>
    public int GetTimeoutSeconds(int tries) =>
        tries == 0 ? TimeoutSeconds : Math.Min(_RetryTimeoutSecondsMax, (tries + 1) * TimeoutSeconds);

    protected override void Init()
    {
        TimeoutSeconds = _DefaultTimeoutSeconds;
        if (localeTable != null)
            return;

        localeTable = new Dictionary<string, LocaleSettings>(StringComparer.OrdinalIgnoreCase);
        foreach (var entry in locales)
            localeTable[entry.locale] = entry;
    }

    public sealed class LocaleSettings
    {
        public string locale = "";
        public int timeOutSeconds;
    }
}
