namespace Career;

/// <summary>Takes once a day what waits on the road along the star points.</summary>
sealed class TakeRoadGifts : IHabit
{
    public int Order => 16;

    public void Act(Player player)
    {
        if (!player.IsFirstToday(this))
            return;

        foreach (var (spot, gift) in StarPointRoadManager.instance.GetRewardConditionList().ToList())
            player.Send(ZRServiceAddress.StarPointRoad.url_requestStarPointRoadGetReard, ("SPOT_ID", spot.SpotID), ("REWARD_INFO_ID", gift.RewardInfoID));
    }
}
