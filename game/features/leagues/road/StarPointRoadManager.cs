namespace Game.Features.Leagues.Road;

/// <summary>
/// Gifts on the way to more star points. The first ones count the best that the player ever had; those of the week and of an event want him
/// to be there now.
/// </summary>
public sealed class StarPointRoadManager : MonoSingleton<StarPointRoadManager>
{
    public static readonly IntentKey<List<StarPointRoadProgressData>> STARPOINT_ROAD_PROGRESS = new();
    public static readonly IntentKey<StarPointRoadEventInfo> STARPOINT_ROAD_EVENT_INFO = new();

    public static long CurrentStarPointScore => AccountDataManager.UserData?.LeaderScore ?? 0;

    public static long MyBestStarPointScore => Math.Max(PlayLogManager.instance.GetValue(PlayLogType.MaxThropyValue), CurrentStarPointScore);

    /// <summary>What the player took. Gifts of the week and of events come again.</summary>
    public List<StarPointRoadProgressData> StarPointRoadProgressDatas { get; private set; } = [];

    /// <summary>None while the road has no further gifts.</summary>
    public StarPointRoadEventInfo? StarPointRoadEvent { get; private set; }

    public bool IsEventInProgress => StarPointRoadEvent is { } days && !CommonUtil.IsExpired(days.end_date);

    /// <summary>All that can be taken, from the beginning of the road.</summary>
    public IEnumerable<(StarpointSpotData Spot, RewardInfoData Gift)> GetRewardConditionList() =>
        from spot in StarpointRoadTable.Instance.StarPointRoadSpotData.Values
        from gift in GetGifts(spot)
        where CanTake(spot, gift)
        select (spot, gift);

    /// <summary>What a station holds now.</summary>
    public IEnumerable<RewardInfoData> GetGifts(StarpointSpotData spot) => spot.RewardInfoIDList.Select(StarpointRoadTable.Instance.GetRewardInfoData).OfType<RewardInfoData>()
        .Where(gift => gift.Rewardkind != (int)SpotGroupItemType.EventReward || IsEventInProgress);

    public bool CanTake(StarpointSpotData spot, RewardInfoData gift) =>
        !CheckSpotRewardCondition(spot.SpotID, gift) && spot.SpotStarpoint <= (gift.Rewardkind == (int)SpotGroupItemType.FirstReward ? MyBestStarPointScore : CurrentStarPointScore);

    /// <summary>The gift was taken.</summary>
    public bool CheckSpotRewardCondition(int spotid, RewardInfoData data) =>
        StarPointRoadProgressDatas.Exists(taken => taken.spot_id == spotid && taken.reward_info_id == data.RewardInfoID);

    /// <summary>The next station that the player has never reached; none at the end of the road.</summary>
    public static StarpointSpotData? GetGoalSpotData() =>
        StarpointRoadTable.Instance.StarPointRoadSpotData.Values.FirstOrDefault(spot => spot.SpotStarpoint > MyBestStarPointScore);

    /// <summary>Tells the lobby whether a gift waits.</summary>
    public bool CheckRemainedReward()
    {
        var isWaiting = GetRewardConditionList().Any();
        NotificationManager.StarPointRoad.Set(isWaiting);
        return isWaiting;
    }

    /// <param name="done">Whether it came.</param>
    public void RequestStarPointRoadGetReward(int spotID, int rewardInfoID, Action<bool> done) =>
        StarPointRoadService.RequestStarPointRoadGetReward(spotID, rewardInfoID, (result, progress) =>
        {
            StarPointRoadProgressDatas = progress ?? StarPointRoadProgressDatas;
            CheckRemainedReward();
            done(result.isSuccess);
        });

    public override void Init(Intent it)
    {
        (StarPointRoadProgressDatas, StarPointRoadEvent) = (it.Get(STARPOINT_ROAD_PROGRESS) ?? [], it.Get(STARPOINT_ROAD_EVENT_INFO));
        CheckRemainedReward();
    }
}

public sealed class StarPointRoadService : ServiceBase
{
    /// <summary>The answer lists all that was taken so far.</summary>
    public static void RequestStarPointRoadGetReward(int spotID, int rewardInfoID, Action<QuorinsResult, List<StarPointRoadProgressData>?> callback) =>
        Ask(ZRServiceAddress.StarPointRoad.url_requestStarPointRoadGetReard, Body(("SPOT_ID", spotID), ("REWARD_INFO_ID", rewardInfoID)), "STARPOINT_ROAD_PROGRESS", callback);
}
