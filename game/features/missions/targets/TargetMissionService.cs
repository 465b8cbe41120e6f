namespace Game.Features.Missions.Targets;

/// <summary>Requests about targets and their missions.</summary>
public sealed class TargetMissionService : ServiceBase
{
    const string Missions = "PUBLIC_TARGET_MISSION_LIST";

    /// <summary>Tells that the player belongs to a group. The server checks it and gives him the target.</summary>
    public static void RequestPublicTargetInfoUpdate(int publicTargetID, Action<List<PublicTargetInfo>?, List<PublicTargetMissionData>?> onResult) => Ask(
        ZRServiceAddress.PublicTarget.url_requestPublicTargetInfoUpdate, Body(("TARGET_ID", publicTargetID)), (result, answer) =>
        {
            if (result.isSuccess)
                onResult(answer.ToObject<List<PublicTargetInfo>>("PUBLIC_TARGET_INFO_LIST"), answer.ToObject<List<PublicTargetMissionData>>(Missions));
        }, quiet: true);

    public static void RequestPublicTargetMissionData(Action<QuorinsResult, List<PublicTargetMissionData>?> onResult) =>
        Ask(ZRServiceAddress.PublicTarget.url_requestPublicTargetMissionData, null, Missions, onResult, quiet: true);

    public static void RequestPublicTargetMissionBenefit(int missionID, Action<QuorinsResult, List<PublicTargetMissionData>?> onResult) =>
        Ask(ZRServiceAddress.PublicTarget.url_rRequestPublicTargetMissionBenefit, Body(("MISSION_ID", missionID)), Missions, onResult);
}
