namespace Game.Features.Clans;

public sealed partial class ClanService
{
    /// <param name="clanPoint">What the gifts were worth.</param>
    public delegate void OnDonateResult(QuorinsResult result, int clanPoint, ClanInfo? info, ClanSponsorInfo? sponsorInfo);

    /// <summary>For both boxes.</summary>
    public delegate void OnClanDailyReward(QuorinsResult result, List<GameItemReward>? item);

    public delegate void OnSeasonReward(QuorinsResult result);

    public delegate void OnRequestClanSponsorInfo(QuorinsResult result, ClanSponsorLevelInfo? clanSponsorLevelInfo);

    /// <summary>Gives gear to the clan. It is gone before the callback runs.</summary>
    public static void DonateItem(List<long> gloveSnList, OnDonateResult onDonateResult) =>
        Ask(ZRServiceAddress.url_donateItem, Body(("GEAR_SN_LIST", ToNode(gloveSnList))), (result, answer) =>
        {
            if (answer != null)
            {
                foreach (var sn in gloveSnList)
                    QuorinsInventory.Instance.Remove(GameItemCategory.GEAR, sn);
            }
            onDonateResult(result, answer.ToObject<int>("DONATION_POINT"), answer.ToObject<ClanInfo>("CLAN_INFO"), answer.ToObject<ClanSponsorInfo>("CLAN_SPONSOR_INFO"));
        }, quiet: true);

    /// <summary>The box of the day.</summary>
    public static void RequestClanDailyReward(OnClanDailyReward onClanDailyReward) => Take(ZRServiceAddress.url_requestClanDailyReward, "CLAN_DAILY_REWARD", onClanDailyReward);

    /// <summary>The box that yesterday's gifts have filled.</summary>
    public static void RequestClanBoxReward(OnClanDailyReward onClanDailyReward) => Take(ZRServiceAddress.url_requestDonationReward, "CLAN_DONATION_REWARD", onClanDailyReward);

    /// <summary>What the last season brought. It comes by letter.</summary>
    public static void RequestGetSeasonReward(OnSeasonReward onSeason) => Do(ZRServiceAddress.url_requestSeasonReward, null, result =>
    {
        if (result.isSuccess)
            QuorinsMailPost.Instance.Invalidate();
        onSeason(result);
    }, quiet: true);

    /// <summary>How far any clan is with its sponsors.</summary>
    public static void RequestClanSponsorInfo(long clanIndex, OnRequestClanSponsorInfo onRequestClanSponsorInfo) =>
        Ask<ClanSponsorLevelInfo>(ZRServiceAddress.url_requestClanSponsorInfo, Of(clanIndex), "SPONSOR_LEVEL_INFO", onRequestClanSponsorInfo.Invoke);

    static void Take(string path, string key, OnClanDailyReward onClanDailyReward) => Ask(path, null, (result, answer) =>
    {
        var rewards = answer.ToObject<List<GameItemReward>>(key);
        RewardService.ApplyReward(rewards);
        onClanDailyReward(result, rewards);
    }, quiet: true);
}
