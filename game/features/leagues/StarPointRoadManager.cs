namespace Game.Features.Leagues;

/// <summary>Rewards on the way to more star points.</summary>
public sealed class StarPointRoadManager : MonoSingleton<StarPointRoadManager>
{
    public static readonly IntentKey<bool> STARPOINT_ROAD_ON = new();
    public static readonly IntentKey<List<StarPointRoadProgressData>> STARPOINT_ROAD_PROGRESS = new();
    public static readonly IntentKey<StarPointRoadEventInfo> STARPOINT_ROAD_EVENT_INFO = new();

    public bool isOn { get; private set; }

    public List<StarPointRoadProgressData> progress { get; private set; } = [];

    public StarPointRoadEventInfo? eventInfo { get; private set; }

    public override void Init(Intent it)
    {
        isOn = it.Get(STARPOINT_ROAD_ON);
        progress = it.Get(STARPOINT_ROAD_PROGRESS) ?? [];
        eventInfo = it.Get(STARPOINT_ROAD_EVENT_INFO);
    }
}
