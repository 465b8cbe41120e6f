namespace Game.Features.Guides.Processes;

/// <summary>The server remembers by which guides a player was led, and when.</summary>
public sealed class GuideProcessService : ServiceBase
{
    const string PUBLIC_TARGET_GUIDEPROCESS_LIST = "PUBLIC_TARGET_GUIDEPROCESS_LIST", GUIDEPROCESS_ID_LIST = "GUIDEPROCESS_ID_LIST";

    public static void RequestPublicTargetGuideProcessdData(Action<List<PublicTargetGuideProcessData>?> onResult) =>
        Ask<List<PublicTargetGuideProcessData>>(
            ZRServiceAddress.PublicTarget.url_requestPublicTargetGuideProcessdData, null, PUBLIC_TARGET_GUIDEPROCESS_LIST, (_, starts) => onResult(starts), quiet: true);

    /// <summary>They begin now.</summary>
    public static void RequestPublicTargetGuideProcessdDataUpdate(List<int> guideprocseeIdList, Action<List<PublicTargetGuideProcessData>?> onResult) => Ask<List<PublicTargetGuideProcessData>>(
        ZRServiceAddress.PublicTarget.url_requestPublicTargetGuideProcessDataUpdate, Body((GUIDEPROCESS_ID_LIST, ToNode(guideprocseeIdList))), PUBLIC_TARGET_GUIDEPROCESS_LIST,
        (_, starts) => onResult(starts), quiet: true);
}
