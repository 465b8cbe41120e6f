namespace Game.Features.Leagues.Road;

public sealed class StarPointRoadService : ServiceBase
{
    /// <summary>The answer lists all that was taken so far.</summary>
    public static void RequestStarPointRoadGetReward(int spotID, int rewardInfoID, Action<QuorinsResult, List<StarPointRoadProgressData>?> callback) =>
        Ask(ZRServiceAddress.StarPointRoad.url_requestStarPointRoadGetReard, Body(("SPOT_ID", spotID), ("REWARD_INFO_ID", rewardInfoID)), "STARPOINT_ROAD_PROGRESS", callback);
}
