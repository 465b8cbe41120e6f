namespace Game.Features.Passes;

/// <summary>The pass that missions fill.</summary>
public sealed class MissionPassManager : MonoSingleton<MissionPassManager>
{
    public static readonly IntentKey<int> SEASONMISSION_PASS_ID = new();
    public static readonly IntentKey<MissionPassGameInfo> MISSION_PASS_DATA = new();
    public static readonly IntentKey<List<MissionPassMissionInfo>> MISSION_PASS_MISSION_LIST = new();

    public int passId { get; private set; }

    public MissionPassGameInfo? data { get; private set; }

    public List<MissionPassMissionInfo> missions { get; private set; } = [];

    public override void Init(Intent it)
    {
        passId = it.Get(SEASONMISSION_PASS_ID);
        data = it.Get(MISSION_PASS_DATA);
        missions = it.Get(MISSION_PASS_MISSION_LIST) ?? [];
    }
}
