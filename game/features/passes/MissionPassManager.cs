namespace Game.Features.Passes;

/// <summary>The pass that missions fill.</summary>
public sealed class MissionPassManager : MonoSingleton<MissionPassManager>
{
    public int passId { get; private set; }

    public MissionPassGameInfo? data { get; private set; }

    public List<MissionPassMissionInfo> missions { get; private set; } = [];

    public override void Init(Intent it)
    {
        passId = it.GetValue<int>("SEASONMISSION_PASS_ID");
        data = it.GetValue<MissionPassGameInfo>("MISSION_PASS_DATA");
        missions = it.GetValue<List<MissionPassMissionInfo>>("MISSION_PASS_MISSION_LIST") ?? [];
    }

    /// <summary>The next game data replace everything.</summary>
    public override void OnReset()
    {
    }
}
