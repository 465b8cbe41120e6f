namespace Game.Features.Missions.Targets;

/// <summary>Requests about the missions of targets.</summary>
public sealed class TargetMissionService : ServiceBase
{
    const string PUBLIC_TARGET_MISSION_LIST = "PUBLIC_TARGET_MISSION_LIST", MISSION_ID = "MISSION_ID";

    public delegate void OnMissions(bool isSuccess, List<PublicTargetMissionData>? states);

    public static void RequestPublicTargetMissionData(OnMissions onResult) => Ask<List<PublicTargetMissionData>>(ZRServiceAddress.PublicTarget.url_requestPublicTargetMissionData, null,
        PUBLIC_TARGET_MISSION_LIST, (result, states) => onResult(result.isSuccess, states), quiet: true);

    public static void RequestPublicTargetMissionBenefit(int missionID, OnMissions onResult) => Ask<List<PublicTargetMissionData>>(
        ZRServiceAddress.PublicTarget.url_rRequestPublicTargetMissionBenefit, Body((MISSION_ID, missionID)), PUBLIC_TARGET_MISSION_LIST, (result, states) => onResult(result.isSuccess, states));

    /// <summary>What the pass pays beside it.</summary>
    public static void RequestPublicTargetMissionAddBenefit(int missionID, OnMissions onResult) => Ask<List<PublicTargetMissionData>>(
        ZRServiceAddress.PublicTarget.url_requestPublicTargetMissionAddBenefit, Body((MISSION_ID, missionID)), PUBLIC_TARGET_MISSION_LIST, (result, states) => onResult(result.isSuccess, states));
}
