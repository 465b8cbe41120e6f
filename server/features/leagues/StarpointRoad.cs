namespace Server;

/// <summary>
/// The road to the top: a gift at each station that the player's best star points have reached. Defeats take nothing from it. Some gifts
/// come again each week, or while an event runs; for those he has to be there now.
/// </summary>
public sealed class StarpointRoad : IFeature
{
    /// <summary>An event lasts one of so many weeks.</summary>
    const int WeeksOfEvent = 3;

    public void AddTo(RequestTable table) => table.On(ZRServiceAddress.StarPointRoad.url_requestStarPointRoadGetReard, Take);

    public void AddGameData(Request request)
    {
        request.Tell("STARPOINT_ROAD_ON", true);
        request.Tell("STARPOINT_ROAD_PROGRESS", Taken(request.Account));
        if (Event(request.Now) is { } week)
            request.Tell("STARPOINT_ROAD_EVENT_INFO", new StarPointRoadEventInfo { event_uid = week.Number, start_date = week.Start, end_date = week.End });
    }

    /// <summary>The best that he ever had. An old account may hold more than was counted.</summary>
    internal static long BestOf(Account account) => Math.Max(account.Get<PlayRecord>().GetValue(PlayLogType.MaxThropyValue), account.Get<ProfileData>().Score);

    static Season? Event(DateTime now) => Calendar.At(SeasonKind.League, now) is var week && week.Number % WeeksOfEvent == 0 ? week : null;

    /// <summary>What comes again can be taken again in a new week.</summary>
    static List<StarPointRoadProgressData> Taken(Account account)
    {
        var week = Calendar.At(SeasonKind.League, account.Now).Number;
        if (account.Get<RoadGifts>().Week != week)
        {
            var gifts = account.Change<RoadGifts>();
            gifts.Week = week;
            gifts.Taken.RemoveAll(taken => StarpointRoadTable.Instance.GetRewardInfoData(taken.reward_info_id)?.Rewardkind > (int)SpotGroupItemType.FirstReward);
        }

        return account.Get<RoadGifts>().Taken;
    }

    static void Take(Request request)
    {
        var (account, spot, id) = (request.Account, StarpointRoadTable.Instance.GetSpotData(request.Int("SPOT_ID")), request.Int("REWARD_INFO_ID"));
        var gift = StarpointRoadTable.Instance.GetRewardInfoData(id);
        request.Require(gift != null && spot?.RewardInfoIDList.Contains(id) == true, "The road has no such gift");
        var isFirst = gift!.Rewardkind <= (int)SpotGroupItemType.FirstReward;
        request.Require(spot!.SpotStarpoint <= (isFirst ? BestOf(account) : account.Get<ProfileData>().Score), "The player has not come that far");
        request.Require(gift.Rewardkind != (int)SpotGroupItemType.EventReward || Event(request.Now) != null, "The event is over");
        request.Require(!Taken(account).Exists(taken => taken.reward_info_id == id), "The gift was taken already");

        var taken = account.Change<RoadGifts>().Taken;
        taken.Add(new() { member_idx = account.MemberIdx, spot_id = spot.SpotID, reward_info_id = id });
        foreach (var reward in RewardTable.Instance.GetPackageItem(gift.RewardPackageID) ?? [])
            account.Give(reward, request.Now);
        request.Tell("STARPOINT_ROAD_PROGRESS", taken);
        request.TellAccount();
    }
}

/// <summary>What a player took on the road.</summary>
public sealed class RoadGifts
{
    [JsonAttrib] public List<StarPointRoadProgressData> Taken { get; set; } = [];

    /// <summary>The week in which he took those that come again.</summary>
    [JsonAttrib] public int Week { get; set; }
}
