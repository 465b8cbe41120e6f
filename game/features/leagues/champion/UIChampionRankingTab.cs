namespace Game.Features.Leagues.Champion;

/// <summary>The player's group of the week: who stands where, and whom he can challenge.</summary>
public sealed class UIChampionRankingTab : UITabPanel
{
    UILeaderBoard? leaderBoard;

    public UIRecyclingScrollView _scrollView = null!;

    /// <summary>The player's own row, always in view.</summary>
    public UIChampionLeagueListItem myRankListItem = null!;

    /// <summary>How many challenges are left, and which places they reach.</summary>
    public UILabelHelper _challenges = null!, _range = null!;

    static DivisionRanking? CurRanking => DivisionLeagueManager.instance.curRanking;

    /// <summary>The best and the last place that somebody of a rank may challenge in a group.</summary>
    public static (int maxUp, int maxDown) RankerMatchRange(int myRank, int count) => (
        Math.Max(1, myRank - (int)ConstantTable.Instance[ConstantsType.RankerMatchUpRange]), Math.Min(count, myRank + (int)ConstantTable.Instance[ConstantsType.RankerMatchDownRange]));

    /// <summary>Why a ranker can't be challenged now, as a text; none when he can.</summary>
    public static string? GetRankerMatchObstacle(ZRRankingProfile ranker) =>
        ranker.LastSessionUpdateTime.AddMinutes(ConstantTable.Instance[ConstantsType.LogoutCheckMins]) > CommonUtil.UTCNow ? "Popup_RankerMatchLocked_LoginMember_Desc"
        : ranker.ExpireSuperProtect > CommonUtil.UTCNow ? "Popup_RankerMatchLocked_NowProtected_Desc"
        : RevengeMatchManager.instance.isTodayAttacked(ranker.MemberIdx, eModeType.RANKER_MODE) ? "Popup_RankerMatch_AlreadyFight_Desc" : null;

    public override void OnEnterPanel(Intent intent)
    {
        leaderBoard = intent.Get(UILeaderBoard.OWNER);
        if (CurRanking is not { Count: > 0 } ranking)
            return;

        InitRankMatchUI();
        var (maxUp, maxDown) = RankerMatchRange(ranking.MyRank, ranking.Count);
        _scrollView.Initialization(ranking.Count, (item, index) =>
        {
            if (item.GetComponent<UIChampionLeagueListItem>() is { } row)
                Show(row, index, index + 1 >= maxUp && index + 1 <= maxDown && index + 1 != ranking.MyRank);
        });
        myRankListItem.sceneObject.active = ranking.MyRank > 0;
        if (ranking.MyRank > 0)
            Show(myRankListItem, ranking.MyRank - 1, showRankerMatch: false);

        var selectMemberIdx = intent.Get(UILeaderBoard.SelectedMemberIDX);
        leaderBoard!.ShowLeader(ranking[0]!.MEMBER_IDX);
        _scrollView.MoveTo(UILeaderBoard.FirstInView(ranking.Get(selectMemberIdx)?.Tierrank ?? ranking.MyRank));
    }

    public void InitRankMatchUI()
    {
        var (maxUp, maxDown) = RankerMatchRange(CurRanking?.MyRank ?? 0, CurRanking?.Count ?? 0);
        _range.DoRefresh([maxUp, maxDown]);
        _challenges.DoRefresh([AccountDataManager.WealthData?.rankerMatchPoint ?? 0]);
    }

    void Show(UIChampionLeagueListItem row, int index, bool showRankerMatch)
    {
        var profile = DivisionLeagueManager.TranslateRankingProfile(index + 1, CurRanking![index]!);
        row.InitListItem(profile, leaderBoard!, showRankerMatch, showRankerMatch ? GetRankerMatchObstacle(profile) : null);
    }
}
