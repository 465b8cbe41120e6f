namespace Game.Features.Leagues.Road;

public sealed class StarPointRoadService : ServiceBase
{
    /// <param name="starPointRoadProgressDatas">All that was taken so far.</param>
    public delegate void OnLoadStarPointRoadGetReward(QuorinsResult result, List<StarPointRoadProgressData>? starPointRoadProgressDatas);

    public static void RequestStarPointRoadGetReward(int spotID, int rewardInfoID, OnLoadStarPointRoadGetReward callback) =>
        Ask<List<StarPointRoadProgressData>>(ZRServiceAddress.StarPointRoad.url_requestStarPointRoadGetReard, Body(("SPOT_ID", spotID), ("REWARD_INFO_ID", rewardInfoID)), "STARPOINT_ROAD_PROGRESS",
            (result, taken) => callback(result, taken));
}
