namespace Game.Features.Leagues;

/// <summary>The player's group in the league of the week: who stands where, and how long it lasts.</summary>
public sealed class UILeaderBoard : UIPanelActivity
{
    public static readonly IntentKey<long> SelectedMemberIDX = new();

    /// <summary>So many places show above the player's own.</summary>
    const int PlacesAbove = 3;

    long _selectedMemberIdx = -1;

    public UIRecyclingScrollView _scrollView = null!;
    public UIRemainTime _remainTime = null!;
    public UISprite _tierIcon = null!;

    /// <summary>Their texts have a place for the number.</summary>
    public UILabelHelper _tierName = null!, _myRank = null!, _challenges = null!;

    public override void HandleContext(Intent it)
    {
        base.HandleContext(it);
        if (it.Contains(SelectedMemberIDX))
            _selectedMemberIdx = it.Get(SelectedMemberIDX);
    }

    public override void OnEnter()
    {
        base.OnEnter();
        DivisionLeagueManager.instance.LoadRanking(result =>
        {
            if (isGone)
                return;
            if (result.isSuccess)
                Fill(DivisionLeagueManager.instance.curRanking);
        });
    }

    void Fill(DivisionRanking? ranking)
    {
        if (ranking == null)
            return;

        _tierIcon.SetSprite(DivisionLeagueManager.instance.myTierImage);
        _tierName.DoRefresh([ranking.Tier]);
        _myRank.DoRefresh([StringTable.Instance.GetRankingString($"{ranking.MyRank}")]);
        _challenges.DoRefresh([AccountDataManager.WealthData?.rankerMatchPoint ?? 0]);
        _remainTime.Set(CommonUtil.UTCNow + DivisionLeagueManager.instance.NextDivisionRankingRemainTime);
        _scrollView.Initialization(ranking.Count, (item, index) =>
        {
            if (ranking[index] is not { } row || item.GetComponent<UILeagueClosePopupListItem>() is not { } place)
                return;

            place.InitListItem(DivisionLeagueManager.TranslateRankingProfile(index + 1, row));
            place.OfferMatch(ranking.MyRank);
        });
        _scrollView.AutoScroll(Math.Max(0, (ranking.Get(_selectedMemberIdx)?.Tierrank ?? ranking.MyRank) - 1 - PlacesAbove));
    }
}
