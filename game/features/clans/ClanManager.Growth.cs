namespace Game.Features.Clans;

public sealed partial class ClanManager
{
    /// <summary>None before the clan is loaded.</summary>
    public ClanSponsorInfo? clanSponsorInfo { get; private set; }

    /// <summary>What waits to be taken.</summary>
    public ClanRewardInfo? clanRewardInfo
    {
        get;
        set
        {
            field = value;
            UIClanNotificationIcon.Refresh();
        }
    }

    /// <summary>Where the clan stands in the running season of gifts.</summary>
    public ClanRankInfo? clanSeasonRankInfo { get; private set; }

    /// <summary>A gift of the player has just filled a box, and nobody has celebrated it yet.</summary>
    public bool isHappyUpgradeEventOccured { get; set; }

    /// <summary>Vehicles that the clan has earned, in the order of their table.</summary>
    public List<ClanVehicle> RetainedClanVehicleList => IsClanValid ? ClanPerks.VehiclesOf(clanSponsorInfo, clanInfo) : [];

    /// <summary>What sponsors and vehicles do for the clan's boxers: numbers of <see cref="ClanOptionTable"/>, each once.</summary>
    public List<int> ClanOptionIDList => IsClanValid ? ClanPerks.OptionsOf(clanSponsorInfo, clanInfo) : [];

    public int GetClanSponTypeToLevel(ClanSponsorType type) => clanSponsorInfo?[type].Level ?? 0;

    public bool IsClanVehicleLocked(ClanVehicle vehicle) => !IsClanValid || ClanPerks.ProgressOf(vehicle, clanSponsorInfo, clanInfo) < vehicle.achvValue;

    /// <param name="done">With the points that it brought; 0 after a refusal, of which the player has read.</param>
    public void DonateItem(List<long> gearSnList, Action<int> done)
    {
        if (!IsClanValid)
            return;

        ClanService.DonateItem(gearSnList, (result, answer) =>
        {
            if (!result.isSuccess && !ClanRefusals.Tell(result))
                return;
            var points = answer.ToObject<int>("DONATION_POINT");
            if (answer != null)
            {
                (clanInfo, clanSponsorInfo) = (answer.ToObject<ClanInfo>("CLAN_INFO") ?? clanInfo, answer.ToObject<ClanSponsorInfo>("CLAN_SPONSOR_INFO") ?? clanSponsorInfo);
                myClanMemberInfo?.DONATION_POINT += points;
            }
            done(points);
        });
    }

    /// <param name="onReward">After a success only.</param>
    public void RequestClanDailyReward(Action<List<GameItemReward>> onReward) =>
        ClanService.RequestClanDailyReward((result, rewards) => Taken(result, rewards, onReward, waiting => waiting.HasDailyReward = false));

    /// <inheritdoc cref="RequestClanDailyReward"/>
    public void RequestClanBoxReward(Action<List<GameItemReward>> onReward) =>
        ClanService.RequestClanBoxReward((result, rewards) => Taken(result, rewards, onReward, waiting => waiting.HasDonationReward = false));

    /// <summary>Sends the reward of the last season to the player's letter box.</summary>
    public void RequestGetSeasonReward(Action done) => ClanService.RequestGetSeasonReward(result => Taken(result, null, _ => done(), waiting => waiting.HasSeasonReward = false));

    void Taken(QuorinsResult result, List<GameItemReward>? rewards, Action<List<GameItemReward>> onReward, Action<ClanRewardInfo> clear)
    {
        if (!result.isSuccess)
        {
            ClanRefusals.Tell(result);
            return;
        }

        if (clanRewardInfo != null)
            clear(clanRewardInfo);
        UIClanNotificationIcon.Refresh();
        onReward(rewards ?? []);
    }

    partial void TakeGrowth(JsonData answer) => (clanSponsorInfo, clanSeasonRankInfo, clanRewardInfo) =
        (answer.ToObject<ClanSponsorInfo>("CLAN_SPONSOR_INFO"), answer.ToObject<ClanRankInfo>("CLAN_SEASON_RANK"), answer.ToObject<ClanRewardInfo>("CLAN_REWARD"));

    partial void AddRewards(ref eClanNotificationState waiting)
    {
        if (clanRewardInfo is { HasDailyReward: true })
            waiting |= eClanNotificationState.DailyReward;
        if (clanRewardInfo is { HasDonationReward: true })
            waiting |= eClanNotificationState.DonationReward;
        if (clanRewardInfo is { HasSeasonReward: true })
            waiting |= eClanNotificationState.SeasonReward;
    }

    partial void ResetGrowth() => (clanSponsorInfo, clanSeasonRankInfo, clanRewardInfo, isHappyUpgradeEventOccured) = (null, null, null, false);
}
