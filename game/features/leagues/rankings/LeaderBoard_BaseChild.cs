namespace Game.Features.Leagues.Rankings;

/// <summary>A ranking: who leads it, everybody in it, and where the player stands.</summary>
public abstract class LeaderBoard_BaseChild : SceneComponent
{
    public enum eState
    {
        /// <summary>The server has not answered yet.</summary>
        Ready = 0,
        Available = 1,

        /// <summary>Nobody stands there, or it has not opened for the player.</summary>
        NotAvailable = 2,

        /// <summary>Its places are being counted.</summary>
        RankAggregate = 3,
    }

    /// <summary>Nobody is looked for.</summary>
    protected const long NONE_SELECT_MEMBER_IDX = -1;

    const string CHECKOUT_TIME_STRING_KEY = "Scene_LeaderBoard_Commontxt_CheckoutTimeValue";

    /// <summary>In place of the list.</summary>
    public UILabel _notAvailable = null!;
    public SceneObject _checkOutTimeBoard = null!;
    public UIRemainTime _remainTime = null!;

    /// <summary>What stands on the sheet while this ranking shows.</summary>
    public SceneObject sheet = null!;

    [Runtime] public eState State { get; private set; }

    [Runtime] protected UILeaderBoard Parent { get; private set; } = null!;

    /// <summary>The list is to show him.</summary>
    [Runtime] protected long SelectedMemberIdx { get; private set; } = NONE_SELECT_MEMBER_IDX;

    /// <summary>Shows the ranking anew.</summary>
    public void Init(UILeaderBoard parent, long selectedMemberIdx)
    {
        (Parent, SelectedMemberIdx) = (parent, selectedMemberIdx);
        sceneObject.active = sheet.active = true;
        Init();
    }

    /// <summary>The player looks at another ranking.</summary>
    public void Release()
    {
        _remainTime.Finished -= Init;
        sceneObject.active = sheet.active = false;
    }

    /// <summary>The player can win places in it.</summary>
    public abstract bool IsOpen { get; }

    /// <summary>Why he can't, as the key of a text.</summary>
    protected virtual string Closed => "FeedbackToast_ClosedContent";

    /// <summary>To where that is.</summary>
    public abstract void Fight();

    /// <summary>Asks for the ranking; the answer sets the state.</summary>
    protected abstract void Load();

    protected virtual void SetState(eState state)
    {
        State = state;
        _notAvailable.sceneObject.active = state == eState.NotAvailable;
        _notAvailable.SetTextWithId(IsOpen ? "Scene_LeaderBoard_NotAvailable" : Closed);
        _checkOutTimeBoard.active = state == eState.RankAggregate;
    }

    /// <summary>Once they are counted, the list comes by itself.</summary>
    protected void SetCheckOutRemainTime(DateTime time)
    {
        SetState(eState.RankAggregate);
        _remainTime.labelTime?.StringId = CHECKOUT_TIME_STRING_KEY;
        _remainTime.Finished -= Init;
        _remainTime.Finished += Init;
        _remainTime.Set(time);
    }

    /// <summary>Asks again, for what stands here is over.</summary>
    protected void Init()
    {
        SetState(eState.Ready);
        Load();
    }
}

/// <summary>A ranking of one list.</summary>
public abstract class LeaderBoard_ListChild : LeaderBoard_BaseChild
{
    List<DivisionTopRankingProfileData> _rankers = [];

    public UIRecyclingScrollView _scrollView = null!;

    /// <summary>The player's own row, while the list has scrolled it away.</summary>
    public UILeaderBoardListItem _myListItem = null!;

    /// <summary>The league that the list belongs to, on the sheet.</summary>
    public UISprite _leagueGradeImage = null!;
    public UILabel _leagueGrageName = null!;

    /// <summary>The player's place, and how long the season goes on.</summary>
    public UILabelHelper _leagueMyRank = null!;
    public UIRemainTime _leagueRemainTime = null!;

    /// <summary>Gives everybody a place who has none yet, and the one that he had when the player last looked.</summary>
    /// <param name="ranking">Its name.</param>
    /// <param name="rankers">The first place first.</param>
    /// <param name="season">The one to which these places belong; 0 for a ranking without any.</param>
    internal static List<DivisionTopRankingProfileData> Number(string ranking, IEnumerable<DivisionTopRankingProfileData> rankers, int season = 0)
    {
        var rows = rankers.ToList();
        foreach (var (index, row) in rows.Index())
            if (row.TODAY_RANK == 0)
                row.TODAY_RANK = index + 1;
        KeptRankings.Compare(ranking, rows, season);
        return rows;
    }

    /// <summary>The number of the season whose ranking this is.</summary>
    protected abstract int Season { get; }

    protected override void Created() => _leagueRemainTime.Finished += SeasonOver;

    /// <summary>The season ended while the player looked on.</summary>
    protected virtual void SeasonOver() => Init();

    /// <param name="rankers">The first place first.</param>
    protected void Show(IEnumerable<DivisionTopRankingProfileData> rankers)
    {
        if (isGone || !sceneObject.active)
            return;

        _rankers = Number(GetType().Name, rankers, Season);
        SetState(_rankers.Count == 0 ? eState.NotAvailable : eState.Available);
    }

    protected override void SetState(eState state)
    {
        base.SetState(state);
        var isThere = state == eState.Available;
        var own = isThere ? FindOwn(_rankers) : null;
        (_scrollView.sceneObject.active, _myListItem.sceneObject.active) = (isThere, own != null);
        _leagueMyRank.sceneObject.active = isThere;
        _leagueMyRank.SetTextWithId(own == null ? "Scene_LeaderBoard_NoPlace" : "Scene_LeaderBoard_PlaceOf",
            [StringTable.Instance.GetRankingString($"{own?.TODAY_RANK}"), Math.Max(_rankers.Count, own?.TOTAL_USER_COUNT ?? 0)]);
        ShowLeague();
        if (!isThere)
            return;

        _scrollView.Initialization(_rankers.Count, OnScrolling);
        var ownIndex = own == null ? -1 : _rankers.IndexOf(own);
        if (own != null)
        {
            _scrollView.Pin(_myListItem.sceneObject, ownIndex);
            Fill(_myListItem, own);
        }
        else
            _scrollView.Unpin();
        Parent.ShowRankerProfile(_rankers[0].MEMBER_IDX);
        RepositionListItem(Math.Max(1, ownIndex + 1));
    }

    /// <summary>Grade, name and end of the season.</summary>
    protected abstract void ShowLeague();

    /// <summary>The player, who may also stand further down than the list goes; none without a place.</summary>
    protected virtual DivisionTopRankingProfileData? FindOwn(List<DivisionTopRankingProfileData> rankers) => rankers.Find(row => row.MEMBER_IDX == GameService.memberIdx);

    protected virtual void Fill(UILeaderBoardListItem row, DivisionTopRankingProfileData ranker) => row.InitListItem(Parent, ranker, hasTier: false);

    void OnScrolling(UIRecyclingListItem item, int index)
    {
        if (_rankers.ElementAtOrDefault(index) is { } ranker)
            Fill(item.GetComponent<UILeaderBoardListItem>()!, ranker);
    }

    void RepositionListItem(int ownRank)
    {
        var wanted = _rankers.FindIndex(row => row.MEMBER_IDX == SelectedMemberIdx) + 1;
        _scrollView.MoveTo(UILeaderBoard.FirstInView(wanted > 0 ? wanted : ownRank));
    }
}
