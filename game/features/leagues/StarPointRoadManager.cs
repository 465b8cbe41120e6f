namespace Game.Features.Leagues;

/// <summary>Rewards on the way to more star points.</summary>
public sealed class StarPointRoadManager : MonoSingleton<StarPointRoadManager>
{
    public bool isOn { get; private set; }

    public List<StarPointRoadProgressData> progress { get; private set; } = [];

    public StarPointRoadEventInfo? eventInfo { get; private set; }

    public override void Init(Intent it)
    {
        isOn = it.GetValue<bool>("STARPOINT_ROAD_ON");
        progress = it.GetValue<List<StarPointRoadProgressData>>("STARPOINT_ROAD_PROGRESS") ?? [];
        eventInfo = it.GetValue<StarPointRoadEventInfo>("STARPOINT_ROAD_EVENT_INFO");
    }

    /// <summary>The next game data replace everything.</summary>
    public override void OnReset()
    {
    }
}
