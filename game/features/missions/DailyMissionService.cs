namespace Game.Features.Missions;

/// <summary>Requests about the missions of the day. What the server counts otherwise is no matter for the player.</summary>
public sealed class DailyMissionService : ServiceBase
{
    const string Status = "MISSION_DATA";

    public delegate void OnDailyMission(QuorinsResult result, DailyMissionStatus? status);

    /// <summary>Tells a new count. The server counts for itself, so nothing depends on it.</summary>
    public static void RequestUpdateDailyMission(int missionId, int missionValue, OnDailyMission? callback) => Ask<DailyMissionStatus>(
        ZRServiceAddress.url_requestUpdateDailyMission, Body(("MISSION_ID", missionId), ("MISSION_VALUE", missionValue)), Status,
        (result, status) => callback?.Invoke(result, status), quiet: true);

    public static void RequestGetDailyMission(OnDailyMission? callback) => Ask<DailyMissionStatus>(
        ZRServiceAddress.url_requestGetDailyMission, null, Status, (result, status) => callback?.Invoke(result, status), quiet: true);

    /// <summary>Takes the reward of a mission.</summary>
    public static void RequestCompletedDailyMission(int missionId, Action<QuorinsResult, DailyMissionStatus?, List<GameItemReward>?>? callback) =>
        Ask(ZRServiceAddress.url_requestCompletedDailyMission, Body(("MISSION_ID", missionId)), (result, answer) =>
        {
            var rewards = answer.ToObject<List<GameItemReward>>("REWARD_LIST");
            RewardService.ApplyReward(rewards);
            callback?.Invoke(result, answer.ToObject<DailyMissionStatus>(Status), rewards);
        });
}
