namespace Game.Telemetry;

/// <summary>What the player did so far, counted.</summary>
public sealed class PlayLogManager : MonoSingleton<PlayLogManager>
{
    public List<PlayLog> LogList { get; private set; } = [];

    public long GetValue(PlayLogType type) => LogList.GetValue(type);

    public override void Init(Intent it) => LogList = it.GetValue<List<PlayLog>>("PLAY_RECORD") ?? [];

    public override void OnReset() => LogList = [];
}
