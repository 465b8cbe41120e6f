namespace Game.Features.Houses;

/// <summary>Missions of the house owners.</summary>
public sealed class SuperrichMissionManager : MonoSingleton<SuperrichMissionManager>
{
    public static readonly IntentKey<List<SuperRichEventMissionInfo>> SUPERRICH_EVENT_MISSION_INFO_LIST = new();

    public List<SuperRichEventMissionInfo> missions { get; private set; } = [];

    /// <summary>A match counts for one of them.</summary>
    public bool isMissionActive => false;

    public override void Init(Intent it)
    {
        missions = it.Get(SUPERRICH_EVENT_MISSION_INFO_LIST) ?? [];
    }
}
