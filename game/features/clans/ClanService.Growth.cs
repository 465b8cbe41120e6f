namespace Game.Features.Clans;

public sealed partial class ClanService
{
    /// <summary>Gives gear to the clan. It is gone before the callback runs.</summary>
    public static void DonateItem(List<long> gearSnList, Action<QuorinsResult, JsonData?> result) =>
        Ask(ZRServiceAddress.url_donateItem, Body(("GEAR_SN_LIST", ToNode(gearSnList))), (end, answer) =>
        {
            if (answer != null)
            {
                foreach (var sn in gearSnList)
                    QuorinsInventory.Instance.Remove(GameItemCategory.GEAR, sn);
                AchievementManager.OnClanDonation();
            }
            result(end, answer);
        }, quiet: true);

    /// <summary>The box of the day.</summary>
    public static void RequestClanDailyReward(Action<QuorinsResult, List<GameItemReward>?> result) => Take(ZRServiceAddress.url_requestClanDailyReward, "CLAN_DAILY_REWARD", result);

    /// <summary>The box that yesterday's gifts have filled.</summary>
    public static void RequestClanBoxReward(Action<QuorinsResult, List<GameItemReward>?> result) => Take(ZRServiceAddress.url_requestDonationReward, "CLAN_DONATION_REWARD", result);

    /// <summary>What the last season brought. It comes by letter.</summary>
    public static void RequestGetSeasonReward(Action<QuorinsResult> result) => Do(ZRServiceAddress.url_requestSeasonReward, null, end =>
    {
        if (end.isSuccess)
            QuorinsMailPost.Instance.Invalidate();
        result(end);
    }, quiet: true);

    /// <summary>How far any clan is with its sponsors.</summary>
    public static void RequestClanSponsorInfo(long clanIndex, Action<QuorinsResult, ClanSponsorLevelInfo?> result) =>
        Ask(ZRServiceAddress.url_requestClanSponsorInfo, Of(clanIndex), "SPONSOR_LEVEL_INFO", result);

    static void Take(string path, string key, Action<QuorinsResult, List<GameItemReward>?> result) => Ask(path, null, (end, answer) =>
    {
        var rewards = answer.ToObject<List<GameItemReward>>(key);
        RewardService.ApplyReward(rewards);
        result(end, rewards);
    }, quiet: true);
}
