namespace Game.Features.Clans;

public sealed partial class ClanManager
{
    /// <summary>The days on which the player last thanked somebody, as the server tells them.</summary>
    readonly Dictionary<long, DateTime> _thanked = [];

    public bool HasThanked(long memberIdx) => _thanked.GetValueOrDefault(memberIdx) == CommonUtil.UTCNow.Date;

    /// <summary>Who of the clan was there today, and whether the player was.</summary>
    public ClanStampInfo? clanStampInfo { get; private set; }

    public bool HasAttended => clanStampInfo?.AttendDate.Date == CommonUtil.UTCNow.Date;

    /// <summary>What it brings him that others came, too; none while too few have.</summary>
    public RewardItem? StampReward => clanStampInfo is { IsRecvReward: false } stamp && HasAttended ? ClanAttendRewardTable.Instance.GetReward(stamp.ClanLevel, stamp.AttendMemberCount) : null;

    /// <summary>Says that the player is there.</summary>
    public void AttendClanStamp(Action done) => ClanService.AttendClanStamp(ClanIdx, (result, _, reward, change) =>
        Thank(result, done, "Clan_Stamp_Came", reward?.VALUE, change?.AcquireExp, change?.NewMemberPrivateExp));

    public void RecvRewardClanStamp(Action done) => ClanService.RecvRewardClanStamp(ClanIdx, (result, rewards) => Thank(result, done, "Clan_Stamp_Thanks", rewards?.FirstOrDefault()?.VALUE));

    /// <summary>The new stamp came with the answer.</summary>
    static void Thank(QuorinsResult result, Action done, string text, params object?[] amounts)
    {
        if (!result.isSuccess)
        {
            ClanRefusals.Tell(result);
            return;
        }

        text.ShowToast(amounts);
        done();
    }

    /// <summary>Sends a member some S-coins, once a day.</summary>
    public void SendSpiritGold(long targetMemberIdx, ClanService.OnSendSpiritGold resultCallback) => ClanService.SendSpiritGold(ClanIdx, targetMemberIdx, (result, reward) =>
    {
        if (!result.isSuccess)
            ClanRefusals.Tell(result);
        else
        {
            _thanked[targetMemberIdx] = CommonUtil.UTCNow.Date;
            AchievementManager.OnRefreshClan();
        }
        resultCallback(result, reward);
    });

    /// <summary>The same for all who have had none today.</summary>
    public void AllSendSpiritGold(ClanService.OnAllSendSpiritGold resultCallback) => ClanService.RequestAllSendSpiritGold(ClanIdx, (result, reward, sendings) =>
    {
        if (!result.isSuccess)
            ClanRefusals.Tell(result);
        else
            AchievementManager.OnRefreshClan();
        resultCallback(result, reward, sendings);
    });
}
