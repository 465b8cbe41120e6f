namespace Game.Features.Matches.Sidestories;

/// <summary>Requests about the fights of the side stories and their stars.</summary>
public sealed class SubStoryModeService : ServiceBase
{
    public delegate void OnRequestMissionProgressInfo(bool isSuccess, List<SubStoryMissionProgressInfo>? progressInfoList, List<SubStoryRewardInfo>? rewardInfoList);

    public static void RequestMissionProgressInfo(OnRequestMissionProgressInfo callback) => Ask(ZRServiceAddress.SubStoryMode.url_requestStoryModeProgressinfo, null, (result, answer) =>
        callback(result.isSuccess, answer.ToObject<List<SubStoryMissionProgressInfo>>("SUBSTORY_PROGRESS_LIST"), answer.ToObject<List<SubStoryRewardInfo>>("SUBSTORY_REWARD_LIST")));

    /// <summary>Whoever asks tells of a refusal.</summary>
    public static void RequestGameStart(int stageGroupID, int stageID, Action<QuorinsResult, GamePlayData?> callback) =>
        Ask(ZRServiceAddress.SubStoryMode.url_requestGameStart, Fight(stageGroupID, stageID), "GAME_PLAY_DATA", callback, quiet: true);

    /// <summary>None done is told as none, not as an empty list. Whoever asks tells of a refusal.</summary>
    public static void RequestGameResult(int stageGroupID, int stageID, List<int> stageMissionIDList, Action<QuorinsResult, List<SubStoryMissionProgressInfo>?> callback)
    {
        var body = Fight(stageGroupID, stageID);
        body["STAGE_MISSION_LIST"] = stageMissionIDList.Count > 0 ? ToNode(stageMissionIDList) : null;
        Ask(ZRServiceAddress.SubStoryMode.url_requestGameResult, MatchService.AddBlows(body), "SUBSTORY_PROGRESS_LIST", callback, quiet: true);
    }

    /// <summary>So many stars of a chapter pay.</summary>
    public static void RequestMissionRewardInfo(int missionPointID, int rewardPointCount, Action<QuorinsResult, List<SubStoryRewardInfo>?> callback) =>
        Ask(ZRServiceAddress.SubStoryMode.url_requestSubStoryReward, Body(("STAGE_MISSION_POINT_ID", missionPointID), ("REWARD_POINT_COUNT", rewardPointCount)), "SUBSTORY_REWARD_LIST", callback);

    static JsonData Fight(int stageGroupID, int stageID) => Body(("GROUP_ID", stageGroupID), ("STAGE_ID", stageID));
}
