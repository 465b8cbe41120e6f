namespace Game.Features.Missions.Targets;

/// <summary>A group of missions. It opens once the one before is done.</summary>
public sealed class TargetMissiondataGroupNode(MissionGroupData row, List<TargetMissiondataNode> missions)
{
    public int MissionGroupID => row.MissionGroup_ID;
    public string GroupNameString => row.GroupNameString;
    public string GroupUnlockString => row.GroupUnlockString;

    /// <summary>In their order.</summary>
    public List<TargetMissiondataNode> MissionList => missions;

    public bool IS_UNLOCKED => missions.Exists(mission => mission.IsOpen);

    /// <summary>The share that is done.</summary>
    public float GetProgress() => missions.Count == 0 ? 0 : missions.Count(mission => mission.IsFinished()) / (float)missions.Count;

    public bool IsShowNotificationIcon() => missions.Exists(mission => mission.CanNormalReward() || mission.CanPassReward());
}
