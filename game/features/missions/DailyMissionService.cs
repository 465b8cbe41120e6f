namespace Game.Features.Missions;

/// <summary>Requests about the missions of the day.</summary>
public sealed class DailyMissionService : ServiceBase
{
    public delegate void OnDailyMission(QuorinsResult result, DailyMissionStatus? status);

    /// <summary>Tells a new count. The server counts for itself, so nothing depends on it.</summary>
    public static void RequestUpdateDailyMission(int missionId, int missionValue, OnDailyMission? callback)
    {
        var body = GetInputJsonData();
        body["MISSION_ID"] = missionId;
        body["MISSION_VALUE"] = missionValue;
        Send(ZRServiceAddress.url_requestUpdateDailyMission, body, (result, answer) => callback?.Invoke(result, StatusOf(answer)));
    }

    public static void RequestGetDailyMission(OnDailyMission? callback) =>
        Send(ZRServiceAddress.url_requestGetDailyMission, GetInputJsonData(), (result, answer) => callback?.Invoke(result, StatusOf(answer)));

    /// <summary>Takes the reward of a mission.</summary>
    public static void RequestCompletedDailyMission(int missionId, Action<QuorinsResult, DailyMissionStatus?, List<GameItemReward>?>? callback)
    {
        var body = GetInputJsonData();
        body["MISSION_ID"] = missionId;
        Send(ZRServiceAddress.url_requestCompletedDailyMission, body, (result, answer) =>
        {
            var rewards = answer.ToObject<List<GameItemReward>>("REWARD_LIST");
            if (result.isSuccess)
            {
                AccountDataManager.instance.ResetData(answer);
                RewardService.ApplyReward(rewards);
            }
            callback?.Invoke(result, StatusOf(answer), rewards);
        });
    }

    static DailyMissionStatus? StatusOf(JsonData? answer) => answer.ToObject<DailyMissionStatus>("MISSION_DATA");

    static void Send(string path, JsonData body, Action<QuorinsResult, JsonData?> onEnd) =>
        QuorinsKitController.Instance.SendPacket(path, body, (result, _, answer) => onEnd(result, answer));
}
