namespace Game.Features.Passes;

/// <summary>Requests about all passes. Gifts come by letter.</summary>
public sealed class PassService : ServiceBase
{
    /// <summary>How far the player is in his training pass, and then in its missions.</summary>
    public static void RequestMissionPassGameInfo(Action<MissionPassGameInfo?> callback) =>
        Ask<MissionPassGameInfo>(ZRServiceAddress.MissionPass.url_requestMissionPassGameInfo, null, "MISSION_PASS_DATA", (_, info) => callback(info), quiet: true);

    public static void RequestMissionPassMissionInfo(Action<List<MissionPassMissionInfo>?> callback) => Ask<List<MissionPassMissionInfo>>(
        ZRServiceAddress.MissionPass.url_requestMissionPassMissionInfo, null, "MISSION_PASS_MISSION_LIST", (_, missions) => callback(missions), quiet: true);

    public static void RequestMissionPassreward(int pass, int level, bool isFree, Action<bool> done) =>
        AskMissionPass(ZRServiceAddress.MissionPass.url_requestMissionPassreward, Body(("SEASONPASSID", pass), ("REWARDLEVEL", level), ("FREE", isFree)), done);

    public static void RequestMissionPassExpReward(int pass, MissionData mission, Action<bool> done) => AskMissionPass(ZRServiceAddress.MissionPass.url_requestMissionPassExpReward,
        Body(("SEASONMISSION_PASS_ID", pass), ("MISSIONPASS_MISSION_GROUP_ID", mission.Set_MissionGroupID), ("MISSIONPASS_MISSION_ID", mission.MissionID)), done);

    /// <param name="order">From 1 on: gifts beyond the last level come round.</param>
    public static void RequestMissionPassOverReward(int pass, int order, Action<bool> done) =>
        AskMissionPass(ZRServiceAddress.MissionPass.url_requestMissionPassOverReward, Body(("SEASONPASSID", pass), ("OVER_REWARD_ORDER", order)), done);

    /// <summary>Buys the points that are missing to a level.</summary>
    public static void RequestMissionPassExpPurchase(int pass, int level, Action<bool> done) =>
        AskMissionPass(ZRServiceAddress.MissionPass.url_requestMissionPassExpPurchase, Body(("SEASONPASSID", pass), ("PASSLEVEL", level)), done);

    public static void RequestSeasonPassLevelup(int pass, int level, Action<bool> done) =>
        Ask(ZRServiceAddress.SeasonPass.url_requestSeasonPassLevelup, Body(("PASS_ID", pass), ("CURRENT_PASS_LEVEL", level)), (result, answer) =>
        {
            if (answer.ToObject<SeasonPassMemberInfo>("SEASONPASS_STATUS") is { } now)
                SeasonPassManager.instance.SetSeasonPassMemberInfoDictionary([now]);
            done(result.isSuccess);
        });

    public static void RequestReceiveSeasonPassReward(int pass, int level, bool isFree, Action<bool> done) =>
        Ask(ZRServiceAddress.SeasonPass.url_requestReceiveSeasonPassReward, Body(("PASS_ID", pass), ("REWARD_PASS_LEVEL", level), ("IS_FREE_REWARD", isFree)), (result, answer) =>
        {
            SeasonPassManager.instance.SetSeasonPassRewardProgressDictionary(answer.ToObject<List<SeasonPassRewardProgress>>("SEASONPASS_REWARD_PROGRESS"));
            if (result.errorCode == (int)ExceptionCodes.SEASON_PASS_GONE)
                SeasonPassManager.instance.CurrentSeasonPassListDataDictionary.Remove(pass);
            done(result.isSuccess);
        });

    /// <param name="type">1: the gift for everybody. 2: that of the ticket.</param>
    public static void RequestReceiveStepSeasonPassReward(int pass, int step, int level, int type, Action<StepSeasonPassRewardStatus?> done) => Ask<StepSeasonPassRewardStatus>(
        ZRServiceAddress.SeasonPass.url_requestReceiveStepSeasonPassReward,
        Body(("PASS_UID", pass), ("PASS_STEP", step), ("REWARD_PASS_LEVEL", level), ("REWARD_TYPE", type)), "CHANGE_STEP_SEASONPASS_REWARDS", (_, claims) => done(claims));

    static void AskMissionPass(string path, JsonData body, Action<bool> done) => Ask(path, body, (result, answer) =>
    {
        MissionPassManager.instance.Take(answer.ToObject<MissionPassGameInfo>("MISSION_PASS_DATA"), answer.ToObject<List<MissionPassMissionInfo>>("MISSION_PASS_MISSION_LIST"));
        done(result.isSuccess);
    });
}
