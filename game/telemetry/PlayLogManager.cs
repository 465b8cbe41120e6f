namespace Game.Telemetry;

/// <summary>What the player did so far, counted.</summary>
public sealed class PlayLogManager : MonoSingleton<PlayLogManager>
{
    public static readonly IntentKey<List<PlayLog>> PLAY_RECORD = new();

    public List<PlayLog> LogList { get; private set; } = [];

    public long GetValue(PlayLogType type) => LogList.GetValue(type);

    public override void Init(Intent it) => LogList = it.Get(PLAY_RECORD) ?? [];

    public long GetValue(PlayLogType type, int subtype) => LogList.GetValue(log => log.Type == type && log.Subtype == subtype);

    /// <summary>Takes the counters that a match changed.</summary>
    public void RefreshPlayLog(IEnumerable<PlayLog>? logs)
    {
        foreach (var log in logs ?? [])
        {
            LogList.RemoveAll(known => known.Type == log.Type && known.Subtype == log.Subtype);
            LogList.Add(log);
        }
    }

    public override void OnReset() => LogList = [];
}
