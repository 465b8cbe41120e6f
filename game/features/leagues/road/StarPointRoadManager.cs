using static Rules.Leagues.SpotGroupItemType;

namespace Game.Features.Leagues.Road;

/// <summary>
/// Gifts on the way to more star points. The first ones count the best that the player ever had; those of the week and of an event want him
/// to be there now.
/// </summary>
public sealed class StarPointRoadManager : MonoSingleton<StarPointRoadManager>
{
    public static readonly IntentKey<bool> STARPOINT_ROAD_ON = new();
    public static readonly IntentKey<List<StarPointRoadProgressData>> STARPOINT_ROAD_PROGRESS = new();
    public static readonly IntentKey<StarPointRoadEventInfo> STARPOINT_ROAD_EVENT_INFO = new();
    public static readonly IntentKey<Dictionary<int, StarpointSpotData>> STARPOINT_ROAD_EVENT_TABLE = new();

    /// <summary>The player has been at a spot.</summary>
    const string STARPOINT_ROAD_SPOT_ID = "STARPOINT_ROAD_SPOT_ID_{0}";

    public static long CurrentStarPointScore => AccountDataManager.UserData?.LeaderScore ?? 0;

    public static long MyBestStarPointScore => Math.Max(PlayLogManager.instance.GetValue(PlayLogType.MaxThropyValue), CurrentStarPointScore);

    public bool IsStarPointRoadOn { get; private set; }

    /// <summary>What the player took. Gifts of the week and of events come again.</summary>
    public List<StarPointRoadProgressData> StarPointRoadProgressDatas { get; private set; } = [];

    /// <summary>None while the road is as the table has it.</summary>
    public StarPointRoadEventInfo? StarPointRoadEvent { get; private set; }

    /// <summary>The spots of the event.</summary>
    public Dictionary<int, StarpointSpotData> Event_StarPointRoadSpotDatas { get; private set; } = [];

    /// <summary>How long the event still runs.</summary>
    public TimeSpan EventExpiredTime => StarPointRoadEvent is { } days ? days.end_date - CommonUtil.UTCNow : TimeSpan.Zero;

    public bool IsEventInProgress => EventExpiredTime > TimeSpan.Zero;

    /// <summary>The road that stands now, from its beginning.</summary>
    public IReadOnlyCollection<StarpointSpotData> Spots =>
        (IsEventInProgress && Event_StarPointRoadSpotDatas.Count > 0 ? Event_StarPointRoadSpotDatas : StarpointRoadTable.Instance.StarPointRoadSpotData).Values;

    /// <summary>Where the road ends.</summary>
    public long LastSpotStarpointScore => Spots.LastOrDefault()?.SpotStarpoint ?? 0;

    /// <summary>The lobby points to the road.</summary>
    public bool IsEffectOn => NotificationManager.StarPointRoad.IsExist();

    /// <summary>All that can be taken, from the beginning of the road.</summary>
    public IEnumerable<(StarpointSpotData Spot, RewardInfoData Gift)> GetRewardConditionList() =>
        from spot in Spots
        from gift in GetGifts(spot)
        where CanTake(spot, gift)
        select (spot, gift);

    /// <summary>What a spot holds now.</summary>
    public IEnumerable<RewardInfoData> GetGifts(StarpointSpotData spot) => spot.RewardInfoIDList.Select(StarpointRoadTable.Instance.GetRewardInfoData).OfType<RewardInfoData>()
        .Where(gift => gift.Rewardkind != (int)EventReward || IsEventInProgress);

    public bool CanTake(StarpointSpotData spot, RewardInfoData gift) => !CheckSpotRewardCondition(spot.SpotID, gift) && IsReached(spot, gift);

    /// <summary>The player has yet to get there for it.</summary>
    public bool IsAhead(StarpointSpotData spot, RewardInfoData gift) => !CheckSpotRewardCondition(spot.SpotID, gift) && !IsReached(spot, gift);

    /// <summary>The gift was taken.</summary>
    public bool CheckSpotRewardCondition(int spotid, RewardInfoData data) =>
        StarPointRoadProgressDatas.Exists(taken => taken.spot_id == spotid && taken.reward_info_id == data.RewardInfoID);

    /// <summary>The next spot ahead of the player.</summary>
    /// <param name="checkCanReward">Only one with a new tier or a gift for him.</param>
    public StarpointSpotData? GetNextSpotData(bool checkCanReward) => Spots.FirstOrDefault(spot => spot.SpotStarpoint > CurrentStarPointScore
        && (!checkCanReward || spot.leagueInfoID > 0 || GetGifts(spot).Any(gift => IsAhead(spot, gift))));

    /// <summary>The next spot that brings the player a gift which he does not have; none at the end of the road.</summary>
    /// <param name="isPrevSpot">Asks for the spot before it.</param>
    public StarpointSpotData? GetGoalSpotData(bool isPrevSpot)
    {
        var before = default(StarpointSpotData);
        foreach (var spot in Spots)
        {
            if (GetGifts(spot).Any(gift => IsAhead(spot, gift)))
                return isPrevSpot ? before : spot;
            before = spot;
        }

        return null;
    }

    /// <summary>Tells the lobby whether a gift waits.</summary>
    public bool CheckRemainedReward()
    {
        var isWaiting = GetRewardConditionList().Any();
        NotificationManager.StarPointRoad.SetAllRewardsWaiting(isWaiting);
        return isWaiting;
    }

    /// <summary>After a match: the best spot so far may be a new one, and the lobby says so.</summary>
    public void CheckFirstArrival()
    {
        if (CurrentStarPointScore >= MyBestStarPointScore && StarpointRoadTable.Instance.GetCurrentMyStarpointRoadSpotData(MyBestStarPointScore) is { } spot
            && spot.SpotStarpoint > 0)
            SetStarPointSpotArrivedToListItem(spot);
    }

    /// <summary>Once for each spot.</summary>
    static void SetStarPointSpotArrivedToListItem(StarpointSpotData spotData)
    {
        if (IsSpotArrived(spotData.SpotID))
            return;

        SetStarPointSpotArrived(spotData.SpotID, true);
        NotificationManager.StarPointRoad.SetStarPointSpotArrival(true);
        NotificationManager.StarPointRoad.SetFirstArrival(true, spotData.SpotID);
    }

    public static bool IsSpotArrived(int spotID) => CommonUtil.GetBool(string.Format(CultureInfo.InvariantCulture, STARPOINT_ROAD_SPOT_ID, spotID));

    public static void SetStarPointSpotArrived(int spotID, bool isChecked) =>
        CommonUtil.SetBool(string.Format(CultureInfo.InvariantCulture, STARPOINT_ROAD_SPOT_ID, spotID), isChecked);

    /// <param name="done">Hears of all that was taken so far; none if it could not be taken.</param>
    public void RequestStarPointRoadGetReward(int spotID, int rewardInfoID, Action<List<StarPointRoadProgressData>?> done) =>
        StarPointRoadService.RequestStarPointRoadGetReward(spotID, rewardInfoID, (result, starPointRoadProgressDatas) =>
        {
            StarPointRoadProgressDatas = starPointRoadProgressDatas ?? StarPointRoadProgressDatas;
            CheckRemainedReward();
            done(result.isSuccess ? StarPointRoadProgressDatas : null);
        });

    public override void Init(Intent it)
    {
        (IsStarPointRoadOn, StarPointRoadProgressDatas) = (it.Get(STARPOINT_ROAD_ON), it.Get(STARPOINT_ROAD_PROGRESS) ?? []);
        (StarPointRoadEvent, Event_StarPointRoadSpotDatas) = (it.Get(STARPOINT_ROAD_EVENT_INFO), it.Get(STARPOINT_ROAD_EVENT_TABLE) ?? []);
        GameManager.contentsUnlock?.onUnlock["ChallengeMode"] = () => NotificationManager.StarPointRoad.SetStarPointRoadOpen(true);
        CheckRemainedReward();
        CheckFirstArrival();
    }

    static bool IsReached(StarpointSpotData spot, RewardInfoData gift) =>
        spot.SpotStarpoint <= (gift.Rewardkind == (int)FirstReward ? MyBestStarPointScore : CurrentStarPointScore);
}
