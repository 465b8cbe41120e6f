namespace Game.Features.Leagues;

/// <summary>Gifts on the way to more star points. The best ones that the player ever had count.</summary>
public sealed class StarPointRoadManager : MonoSingleton<StarPointRoadManager>
{
    public static readonly IntentKey<List<StarPointRoadProgressData>> STARPOINT_ROAD_PROGRESS = new();

    public static long MyBestStarPointScore => Math.Max(PlayLogManager.instance.GetValue(PlayLogType.MaxThropyValue), AccountDataManager.UserData?.LeaderScore ?? 0);

    /// <summary>What the player took.</summary>
    public List<StarPointRoadProgressData> StarPointRoadProgressDatas { get; private set; } = [];

    public override void Init(Intent it) => StarPointRoadProgressDatas = it.Get(STARPOINT_ROAD_PROGRESS) ?? [];

    /// <summary>The gift was taken.</summary>
    public bool CheckSpotRewardCondition(int spotid, RewardInfoData data) =>
        StarPointRoadProgressDatas.Exists(taken => taken.spot_id == spotid && taken.reward_info_id == data.RewardInfoID);

    /// <param name="done">Whether it came.</param>
    public void RequestStarPointRoadGetReward(int spotID, int rewardInfoID, Action<bool> done) =>
        StarPointRoadService.RequestStarPointRoadGetReward(spotID, rewardInfoID, (result, progress) =>
        {
            if (result.isSuccess)
                StarPointRoadProgressDatas = progress ?? [];
            done(result.isSuccess);
        });
}

public sealed class StarPointRoadService : ServiceBase
{
    /// <summary>The answer lists all that was taken so far.</summary>
    public static void RequestStarPointRoadGetReward(int spotID, int rewardInfoID, Action<QuorinsResult, List<StarPointRoadProgressData>?> callback) =>
        Ask(ZRServiceAddress.StarPointRoad.url_requestStarPointRoadGetReard, Body(("SPOT_ID", spotID), ("REWARD_INFO_ID", rewardInfoID)), "STARPOINT_ROAD_PROGRESS", callback);
}

/// <summary>The road as a page of the missions.</summary>
public sealed record StarPointRoadPage() : GoalPage("Scene_StarPointRoad_Title", "star")
{
    public override IReadOnlyList<Goal> Goals =>
    [
        .. from spot in StarpointRoadTable.Instance.StarPointRoadSpotData.Values
        from id in spot.RewardInfoIDList
        let gift = StarpointRoadTable.Instance.GetRewardInfoData(id)
        where gift != null
        select ToGoal(spot, gift),
    ];

    /// <summary>Leads to the league.</summary>
    const int League = 107;

    static Goal ToGoal(StarpointSpotData spot, RewardInfoData gift)
    {
        var road = StarPointRoadManager.instance;
        return new(StringTable.Instance.Format("StarpointRoad_Spot", spot.SpotStarpoint) ?? "",
            (int)Math.Min(StarPointRoadManager.MyBestStarPointScore, spot.SpotStarpoint), spot.SpotStarpoint,
                RewardTable.Instance.GetPackageItem(gift.RewardPackageID) ?? [])
        {
            Way = League, IsTaken = road.CheckSpotRewardCondition(spot.SpotID, gift), Take = done => road.RequestStarPointRoadGetReward(spot.SpotID, gift.RewardInfoID, done),
        };
    }
}
