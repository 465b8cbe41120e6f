namespace Game.Telemetry;

/// <summary>What the player did so far, counted.</summary>
public sealed class PlayLogManager : MonoSingleton<PlayLogManager>, IAnswerReader
{
    public static readonly IntentKey<List<PlayLog>> PLAY_RECORD = new();

    public List<PlayLog> LogList { get; private set; } = [];

    public long GetValue(PlayLogType type) => LogList.GetValue(type);

    public override void Init(Intent it) => LogList = it.Get(PLAY_RECORD) ?? [];

    public long GetValue(PlayLogType type, int subtype) => GetLog(type, subtype)?.Value ?? 0;

    public PlayLog? GetLog(PlayLogType type, int subtype) => LogList.Find(log => log.Type == type && log.Subtype == subtype);

    public static void ReadAnswer(JsonData answer)
    {
        if (available)
            instance.RefreshPlayLog(answer.ToObject<List<PlayLog>>("PLAY_LOG_LIST"));
    }

    /// <summary>Takes the counters that an answer changed. Each keeps its place: of a type with several, the first is the one that is asked for.</summary>
    public void RefreshPlayLog(IEnumerable<PlayLog>? refreshList)
    {
        foreach (var log in refreshList ?? [])
        {
            if (GetLog(log.Type, log.Subtype) is { } known)
                known.Value = log.Value;
            else
                LogList.Add(log);
        }
    }

    public override void OnReset() => LogList = [];
}
