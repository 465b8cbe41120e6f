namespace Game.Features.Clans;

/// <summary>Who is honoured in the hall of the clan.</summary>
public enum eClanHubRanker
{
    Master,
    StarPoint,
    BattleMVP,
    Donation,
}

public sealed partial class ClanManager
{
    /// <summary>None of a kind where nobody has earned it yet.</summary>
    public Dictionary<eClanHubRanker, MatchUserProfileHub?> ClanHubRankers { get; } = [];

    /// <summary>The hall knows whom to honour.</summary>
    public bool isExistClanMasterinRankers => ClanHubRankers.ContainsKey(eClanHubRanker.Master);

    /// <summary>What the last season of battles brought; none once the player has seen it.</summary>
    public List<RewardItem>? ClanSeasonRewardItems { get; private set; }

    /// <summary>That season, and the place of the clan in it.</summary>
    public int ClanSeasonNumber { get; private set; }
    public int ClanSeasonRanking { get; private set; }

    /// <summary>Battles of the clan, the newest first; none before the server has told them.</summary>
    public List<ClanMatchBattleInfo>? ClanMatchBattleInfoList { get; private set; }

    /// <summary>The one that the player looks at. Whoever comes back from an attack of it sees it again.</summary>
    public ClanMatchBattleInfo? RestoredClanMatchBattleInfo { get; set; }

    /// <summary>An attack is shown again that was picked in a record of battles.</summary>
    public bool IS_REPLAY_ON { get; set; }

    /// <summary>The best clans of the season; none before the server has told them.</summary>
    public List<ClanMatchClanRankInfo>? ClanMatchClanRankList { get; private set; }

    public ClanMatchClanRankInfo? ClanMatchMyRankInfo { get; private set; }

    /// <summary>Who leads the first clan; 0 before the board is known.</summary>
    public long TopRankingclanMasterIndex { get; private set; }

    public UserProfileData? TopRankingClanMasterProfile { get; private set; }

    /// <summary>How the last battle ended waits to be told.</summary>
    public bool IsShowClanBattleRewardPopup => myClanMemberInfo is { show_reward: false };

    public void SetClanHubRankers(MatchUserProfileHub? clanMaster, MatchUserProfileHub? star, MatchUserProfileHub? battle, MatchUserProfileHub? donation)
    {
        ClanHubRankers[eClanHubRanker.Master] = clanMaster;
        ClanHubRankers[eClanHubRanker.StarPoint] = star;
        ClanHubRankers[eClanHubRanker.BattleMVP] = battle;
        ClanHubRankers[eClanHubRanker.Donation] = donation;
    }

    public void SetClanSeasonRankingInfo(List<RewardItem>? data, int season, int ranking) => (ClanSeasonRewardItems, ClanSeasonNumber, ClanSeasonRanking) = (data, season, ranking);

    public void SetClanMatchBattleInfoList(List<ClanMatchBattleInfo> list) => ClanMatchBattleInfoList = list;

    public void SetClanMatchClanRankInfoList(List<ClanMatchClanRankInfo> list) => ClanMatchClanRankList = list;

    public void SetClanMatchMyClanRankInfo(ClanMatchClanRankInfo? row) => ClanMatchMyRankInfo = row;

    public void SetTopRankingClanMaster(long index, UserProfileData? profileData) => (TopRankingclanMasterIndex, TopRankingClanMasterProfile) = (index, profileData);

    /// <summary>Tells how each battle ended that the player does not know of, once.</summary>
    public void SendClanMatchReward(Action? onClickConfirm = null)
    {
        if (!IsShowClanBattleRewardPopup)
            return;

        myClanMemberInfo!.show_reward = true;
        UIClanNotificationIcon.Refresh();
        ShowNextEnd(onClickConfirm);
    }

    void ShowNextEnd(Action? onClickConfirm) => ClanService.RequestClanMatchReward(ClanIdx, (result, end) =>
    {
        if (!ClanBattleNetWorkErrorProcess(result) && end != null)
            UIPopupUtil.ShowPopup(UIClanBattleResultPopup.PREFAB_NAME, new()
            {
                { UIClanBattleResultPopup.INTENT_VIEW_MODEL, new(end, clanInfo) },
                {
                    UIClanBattleResultPopup.INTENT_ONCLICK_CONFIRM, () =>
                    {
                        onClickConfirm?.Invoke();
                        ShowNextEnd(onClickConfirm);
                    }
                },
            });
    });

    /// <param name="isRecent">Of the last battle, not of the one that runs.</param>
    public void SendClanMatchReplayInfo(bool isRecent, ClanService.OnRequestClanMatchReplayInfo callback) => ClanService.RequestClanMatchReplayInfo(ClanIdx, isRecent, (result, attacks) =>
    {
        if (!ClanBattleNetWorkErrorProcess(result))
            callback(result, attacks);
    });
}
