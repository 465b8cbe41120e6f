namespace Game.Features.Passes.Mission;

/// <summary>Requests about the training pass. Gifts come by letter.</summary>
public sealed class MissionPassService : ServiceBase
{
    /// <param name="callback">Also gets what sells the two tickets; 0 for nothing.</param>
    public static void RequestMissionPassInfo(Action<MissionPassGameInfo?, int, int> callback) =>
        Ask(ZRServiceAddress.MissionPass.url_requestMissionPassGameInfo, null, (result, answer) =>
        {
            if (result.isSuccess)
                callback(StateIn(answer), answer.ToObject<int>("PASSTICKETPRODUCTID"), answer.ToObject<int>("PASSTICKETPREMIUMPRODUCTID"));
        }, quiet: true);

    public static void RequestMissionPassMissionInfo(Action<List<MissionPassMissionInfo>?> callback) =>
        Ask(ZRServiceAddress.MissionPass.url_requestMissionPassMissionInfo, null, (_, answer) => callback(MissionsIn(answer)), quiet: true);

    /// <summary>Buys the points that are missing to a level.</summary>
    public static void RequestMissionPassLevelup(int seasonPassID, int targetPassLevel, Action<MissionPassGameInfo?> callback) => Ask(
        ZRServiceAddress.MissionPass.url_requestMissionPassExpPurchase, Body(("SEASONPASSID", seasonPassID), ("PASSLEVEL", targetPassLevel)), (result, answer) =>
        {
            if (result.isSuccess)
                callback(StateIn(answer));
        });

    /// <param name="callback">Only after a success. So it is with all gifts.</param>
    public static void RequestReceiveMissionPassReward(int missionPassID, int missionPassLevel, bool isFreeReward, Action<MissionPassGameInfo?, List<RewardItem>?> callback) => Ask(
        ZRServiceAddress.MissionPass.url_requestMissionPassreward, Body(("SEASONPASSID", missionPassID), ("REWARDLEVEL", missionPassLevel), ("FREE", isFreeReward)), (result, answer) =>
        {
            if (result.isSuccess)
                callback(StateIn(answer), answer.ToObject<List<RewardItem>>("PASS_REWARD"));
        });

    public static void RequestReceiveMissionPassMissionReward(int seasonpassID, int groupID, int missionID, Action<MissionPassGameInfo?, List<MissionPassMissionInfo>?> callback) => Ask(
        ZRServiceAddress.MissionPass.url_requestMissionPassExpReward,
        Body(("MISSIONPASS_MISSION_ID", missionID), ("MISSIONPASS_MISSION_GROUP_ID", groupID), ("SEASONMISSION_PASS_ID", seasonpassID)), (result, answer) =>
        {
            if (result.isSuccess)
                callback(StateIn(answer), MissionsIn(answer));
        });

    /// <param name="rewardOrder">From 1 on: gifts beyond the last level come round.</param>
    public static void RequestOverLevelReward(int seasonPassID, int rewardOrder, Action<MissionPassGameInfo?, List<RewardItem>?> callback) => Ask(
        ZRServiceAddress.MissionPass.url_requestMissionPassOverReward, Body(("SEASONPASSID", seasonPassID), ("OVER_REWARD_ORDER", rewardOrder)), (result, answer) =>
        {
            if (result.isSuccess)
                callback(StateIn(answer), answer.ToObject<List<RewardItem>>("EXP_REWARD"));
        });

    /// <summary>The store sells it, and the server then says what it has opened.</summary>
    public static void PurchaseMissionPassTicket(int productID, Action<MissionPassGameInfo?> callback) => ShopService.RequestPurchaseShopProduct(productID, (result, _) =>
    {
        if (result.isSuccess)
            RequestMissionPassInfo((info, _, _) => callback(info));
    });

    static MissionPassGameInfo? StateIn(JsonData? answer) => answer.ToObject<MissionPassGameInfo>("MISSION_PASS_DATA");

    static List<MissionPassMissionInfo>? MissionsIn(JsonData? answer) => answer.ToObject<List<MissionPassMissionInfo>>("MISSION_PASS_MISSION_LIST");
}
