namespace Game.Features.Clans;

public sealed partial class ClanManager
{
    /// <summary>The place of a clan that no list names.</summary>
    public const int InvalidRank = -1;

    List<RewardItem>? _prevRewardList;
    List<ClanLeagueAwardData>? _prevAwardDataList;
    List<ClanRankingItem>? _prevRankingList;
    List<ClanWinPointRankingItem>? _prevInnerRankingList;
    ClanDivisionInfo? _prevDivisionInfo;

    /// <summary>Where the clan stands in the league of this week; none before somebody asked.</summary>
    public ClanDivisionInfo? clanDivisionInfo { get; private set; }

    /// <summary>The clans of its division, and its members by what they won for it: the best first.</summary>
    public List<ClanRankingItem> clanRankingList { get; private set; } = [];

    public List<ClanWinPointRankingItem> clanWinPointRankingList { get; private set; } = [];

    /// <summary>The best of each division.</summary>
    public Dictionary<int, List<ClanTopRankingItem>> clanDivisionTopRankingList { get; private set; } = [];

    /// <summary>The clan's duels that are over.</summary>
    public List<ClanWarLogInfo> clanWarLogList { get; private set; } = [];

    /// <summary>The player has seen how the last week ended.</summary>
    public bool isAlreadyShowAward { get; set; } = true;

    public bool IsPossiblePrevAward => _prevRankingList != null && _prevRewardList != null && !isAlreadyShowAward;

    /// <summary>0 while it is unknown.</summary>
    public int divisionRank => 1 + clanRankingList.FindIndex(clan => clan.ClanIdx == ClanIdx);

    /// <inheritdoc cref="divisionRank"/>
    public int myPointRank => 1 + clanWinPointRankingList.FindIndex(member => member.MemberIdx == OwnMember);

    public static TimeSpan NextRankingRemainTime => Constants.NextClanWeekDataTime - Constants.UTCNow;

    /// <summary>Opens the league. Whoever was paid for the last week reads first how it ended.</summary>
    public void OpenLeague()
    {
        if (IsClanValid)
            RequestClanPrevReward(() => GetClanLeagueRanking(() =>
            {
                UIPopupUtil.ShowPopup(UIClanRankingPopup.NAME);
                if (IsPossiblePrevAward)
                    ShowLastWeekPopupInfo();
            }));
    }

    /// <summary>Not in the first week of a clan.</summary>
    public void ShowLastWeekPopupInfo()
    {
        if (_prevRankingList == null || _prevDivisionInfo == null)
            return;
        if (IsPossiblePrevAward)
            ClanService.TakePrevReward();
        isAlreadyShowAward = true;
        UIPopupUtil.ShowPopup(UIClanRankingPopup.NAME, new()
        {
            { UIClanRankingPopup.RANKING_LIST, _prevRankingList }, { UIClanRankingPopup.DIVISION_INFO, _prevDivisionInfo }, { UIClanRankingPopup.INNER_RANKING_LIST, _prevInnerRankingList },
            { UIClanRankingPopup.REWARD_LIST, _prevRewardList }, { UIClanRankingPopup.IS_AWARD_MODE, true },
        });
    }

    public bool HasLastWeek => _prevRankingList != null;

    /// <summary>The place of whoever leads a clan, in this week or the last one.</summary>
    public int GetRank(long masterIdx, bool isPrevRank) =>
        ((isPrevRank ? _prevRankingList : clanRankingList) ?? []).FindIndex(clan => clan.MasterMemberIdx == masterIdx) is >= 0 and var place ? place + 1 : InvalidRank;

    public ClanRankingItem? GetPrevRankingItem(long masterIdx) => _prevRankingList?.Find(clan => clan.MasterMemberIdx == masterIdx);

    /// <summary>The masters of the three best clans of the last week.</summary>
    public List<ClanLeagueAwardData> AwardList => _prevAwardDataList ?? [];

    /// <param name="done">After a success only.</param>
    void RequestClanPrevReward(Action done) => ClanService.RequestClanPrevReward(ClanIdx,
        (result, isRecvReward, divisionInfo, prevDivisionInfo, _, rankingList, pointRankingList, awardUserList, rewardList) =>
    {
        if (ClanBattleNetWorkErrorProcess(result))
            return;
        clanDivisionInfo = divisionInfo;
        if (_prevDivisionInfo?.WeekIdx != prevDivisionInfo?.WeekIdx)
            _prevRewardList = null;
        _prevDivisionInfo = prevDivisionInfo;
        _prevRankingList = rankingList;
        _prevInnerRankingList = pointRankingList;
        _prevAwardDataList = awardUserList;
        if (!isRecvReward && rewardList != null)
            (_prevRewardList, isAlreadyShowAward) = (rewardList, false);
        done();
    });

    /// <inheritdoc cref="RequestClanPrevReward"/>
    void GetClanLeagueRanking(Action done)
    {
        if (clanDivisionInfo is { } place)
            ClanService.GetClanLeagueRanking(ClanIdx, place.Division, place.DivisionIdx, (result, rankingList, warLogList, pointRankingList, best) =>
            {
                if (ClanBattleNetWorkErrorProcess(result))
                    return;
                clanRankingList = rankingList ?? [];
                clanWinPointRankingList = pointRankingList ?? [];
                clanWarLogList = warLogList ?? [];
                clanDivisionTopRankingList = best;
                OnSortRankingList(clanRankingList);
                OnSortRankingList(clanWinPointRankingList);
                done();
            });
    }

    /// <summary>Of two clans with the same score the earlier one leads.</summary>
    static void OnSortRankingList(List<ClanRankingItem> list) =>
        list.Sort((a, b) => a.Score != b.Score ? b.Score.CompareTo(a.Score) : a.SubmitDate.CompareTo(b.SubmitDate));

    /// <summary>Of two members with the same score the one who gave more leads.</summary>
    static void OnSortRankingList(List<ClanWinPointRankingItem> list) =>
        list.Sort((a, b) => a.Score != b.Score ? b.Score.CompareTo(a.Score) : b.PrivateExp.CompareTo(a.PrivateExp));
}
