namespace Game.Features.Missions.Targets;

/// <summary>Requests about targets.</summary>
public sealed class PublicTargetService : ServiceBase
{
    /// <summary>Tells that the player belongs to a group. The server checks it and gives him the target with its missions.</summary>
    public static void RequestPublicTargetInfoUpdate(int publicTargetID, Action<bool, List<PublicTargetInfo>?, List<PublicTargetMissionData>?> onResult) =>
        Ask(ZRServiceAddress.PublicTarget.url_requestPublicTargetInfoUpdate, Body(("TARGET_ID", publicTargetID)), (result, answer) => onResult(
            result.isSuccess, answer.ToObject<List<PublicTargetInfo>>("PUBLIC_TARGET_INFO_LIST"), answer.ToObject<List<PublicTargetMissionData>>("PUBLIC_TARGET_MISSION_LIST")), quiet: true);
}
