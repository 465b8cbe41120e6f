namespace Server;

/// <summary>The road to the top: a gift at each station that the player's best star points have reached. Defeats take nothing from it.</summary>
public sealed class StarpointRoad : IFeature
{
    public void AddTo(RequestTable table) => table.On(ZRServiceAddress.StarPointRoad.url_requestStarPointRoadGetReard, Take);

    public void AddGameData(Request request) => request.Tell("STARPOINT_ROAD_PROGRESS", request.Account.Get<RoadGifts>().Taken);

    /// <summary>The best that he ever had. An old account may hold more than was counted.</summary>
    internal static long BestOf(Account account) => Math.Max(account.Get<PlayRecord>().GetValue(PlayLogType.MaxThropyValue), account.Get<ProfileData>().Score);

    static void Take(Request request)
    {
        var (account, spot, gift) = (request.Account, StarpointRoadTable.Instance.GetSpotData(request.Int("SPOT_ID")), request.Int("REWARD_INFO_ID"));
        request.Require(spot != null && spot.RewardInfoIDList.Contains(gift), "The road has no such gift");
        request.Require(spot!.SpotStarpoint <= BestOf(account), "The player has not come that far");
        request.Require(!account.Get<RoadGifts>().Taken.Exists(taken => taken.reward_info_id == gift), "The gift was taken already");

        var taken = account.Change<RoadGifts>().Taken;
        taken.Add(new() { member_idx = account.MemberIdx, spot_id = spot.SpotID, reward_info_id = gift });
        foreach (var reward in RewardTable.Instance.GetPackageItem(StarpointRoadTable.Instance.GetRewardInfoData(gift)?.RewardPackageID ?? 0) ?? [])
            account.Give(reward, request.Now);
        request.Tell("STARPOINT_ROAD_PROGRESS", taken);
        request.TellAccount();
    }
}

/// <summary>What a player took on the road.</summary>
public sealed class RoadGifts
{
    [JsonAttrib] public List<StarPointRoadProgressData> Taken { get; set; } = [];
}
