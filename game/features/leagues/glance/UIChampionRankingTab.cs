namespace Game.Features.Leagues.Glance;

/// <summary>The player's group of the week: who stands where, and whom he can challenge.</summary>
public sealed class UIChampionRankingTab : UITabPanel
{
    UILeaderBoard? leaderBoard;

    public UIRecyclingScrollView _scrollView = null!;

    /// <summary>The player's own row, while the list has scrolled it away.</summary>
    public UIChampionLeagueListItem myRankListItem = null!;

    /// <summary>How many challenges are left, and which places they reach.</summary>
    public UILabelHelper _challenges = null!, _range = null!;

    // Only where the page stands alone
    /// <summary>Until the week ends, the player's tier and place, and what the first place brings.</summary>
    public UILabel? _leagueInfo, _leagueGrade;
    public UIArcadeRewardContainer? _reward;

    /// <summary>One of them shows: whoever has no group yet sees the second.</summary>
    public SceneObject? _topGroup, _noLeague;

    /// <summary>Stands above the challenges.</summary>
    public SceneObject? rankers;

    static bool AreChallengesShown => DisableObjectManager.instance.CheckShowState("GroupMatch");

    static DivisionRanking? CurRanking => DivisionLeagueManager.instance.curRanking;

    /// <summary>The best and the last place that somebody of a rank may challenge in a group.</summary>
    public static (int maxUp, int maxDown) RankerMatchRange(int myRank, int count) => (
        Math.Max(1, myRank - (int)ConstantTable.Instance[ConstantsType.RankerMatchUpRange]), Math.Min(count, myRank + (int)ConstantTable.Instance[ConstantsType.RankerMatchDownRange]));

    /// <summary>Why a ranker can't be challenged now, as a text; none when he can.</summary>
    public static string? GetRankerMatchObstacle(ZRRankingProfile ranker) =>
        !DisableObjectManager.instance.CheckActivateState("GroupMatch") ? "FeedbackToast_ClosedContent"
        : !TessalyExtension.IsLogout(ranker.LastSessionUpdateTime) ? "Popup_RankerMatchLocked_LoginMember_Desc"
        : ranker.ExpireSuperProtect > CommonUtil.UTCNow ? "Popup_RankerMatchLocked_NowProtected_Desc"
        : RevengeMatchManager.instance.isTodayAttacked(ranker.MemberIdx, eModeType.RANKER_MODE) ? "Popup_RankerMatch_AlreadyFight_Desc" : null;

    public override void OnEnterPanel(Intent intent)
    {
        leaderBoard = intent.Get(UILeaderBoard.OWNER);
        _topGroup?.active = CurRanking is { Count: > 0 };
        _noLeague?.active = CurRanking is not { Count: > 0 };
        if (CurRanking is not { Count: > 0 } ranking)
            return;

        ShowLeague(ranking);
        InitRankMatchUI();
        var (maxUp, maxDown) = RankerMatchRange(ranking.MyRank, ranking.Count);
        _scrollView.Initialization(ranking.Count, (item, index) =>
        {
            if (item.GetComponent<UIChampionLeagueListItem>() is { } row && ranking[index] is { } ranker)
                Show(row, ranker, AreChallengesShown && ranker != ranking.MyData && ranker.Tierrank >= maxUp && ranker.Tierrank <= maxDown);
        });
        myRankListItem.sceneObject.active = ranking.MyData != null;
        if (ranking.MyData is { } mine)
        {
            _scrollView.Pin(myRankListItem.sceneObject, ranking.IndexOf(mine.MEMBER_IDX));
            Show(myRankListItem, mine, showRankerMatch: false);
        }

        var selectMemberIdx = intent.Get(UILeaderBoard.SelectedMemberIDX);
        leaderBoard?.ShowRankerProfile(ranking[0]!.MEMBER_IDX);
        _scrollView.MoveTo(UILeaderBoard.FirstInView(ranking.Get(selectMemberIdx)?.Tierrank ?? ranking.MyRank));
    }

    /// <summary>Somebody of the group: more about him.</summary>
    public void OnUserClick(long memberIdx)
    {
        if (leaderBoard != null)
        {
            leaderBoard.OnClickHome(memberIdx);
            return;
        }

        UILeaderBoardListItem.LeaveFor(memberIdx);
    }

    /// <summary>Whoever has used up his challenges can buy another one here.</summary>
    public void OnRankerMatchClick(UIChampionLeagueListItem listItem)
    {
        if (AccountDataManager.WealthData is { rankerMatchPoint: < 1 })
            UIGroupMatchPopup.Recharge(() =>
            {
                if (!isGone)
                    InitRankMatchUI();
            });
        else
            RankerMatchFightMode.Challenge(listItem.MemberIdx, () =>
            {
                if (!isGone)
                    _scrollView.RefreshAll();
            });
    }

    public void OnRewardClick() => UILeagueHelpPopup.Show(UILeagueHelpPopup.Events);

    public void OnRankClick() => UILeagueHelpPopup.Show(UILeagueHelpPopup.League);

    public void InitRankMatchUI()
    {
        var (maxUp, maxDown) = RankerMatchRange(CurRanking?.MyRank ?? 0, CurRanking?.Count ?? 0);
        _range.sceneObject.active = _challenges.sceneObject.active = AreChallengesShown;
        rankers?.active = AreChallengesShown;
        _range.DoRefresh([maxUp, maxDown]);
        _challenges.DoRefresh([AccountDataManager.WealthData?.rankerMatchPoint ?? 0]);
    }

    void ShowLeague(DivisionRanking ranking)
    {
        var (league, text) = (DivisionLeagueManager.instance, StringTable.Instance);
        _leagueInfo?.text = $"{text.GetItem("Popup_ChampionLeagueRank_Period_Guide")}\n{text.Format("Popup_ChampionLeagueRank_Period_Value", league.NextDivisionRankingRemainTime.ToString(1))}";
        _leagueGrade?.text = text.Format("Popup_ChampionLeagueRank_BannerTitle_Grade", ranking.Tier) + text.Format("Popup_ChampionLeagueRank_BannerMyRank", ranking.MyRank);
        _reward?.Set(DivisionLeagueTable.Instance.GetRewardItem(league.WeekIdx, ranking.Tier, 1));
    }

    void Show(UIChampionLeagueListItem row, DivisionRankingProfileData ranker, bool showRankerMatch)
    {
        var profile = DivisionLeagueManager.TranslateRankingProfile(ranker.Tierrank, ranker);
        row.InitListItem(profile, this, showRankerMatch, showRankerMatch ? GetRankerMatchObstacle(profile) : null);
    }
}
