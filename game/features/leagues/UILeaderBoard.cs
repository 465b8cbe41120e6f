namespace Game.Features.Leagues;

/// <summary>Who stands where in the league: the player's group of the week, with what its places bring, and the best of all.</summary>
public sealed class UILeaderBoard : UIPanelActivity
{
    public static readonly IntentKey<long> SelectedMemberIDX = new();

    /// <summary>So many places show above the player's own.</summary>
    const int PlacesAbove = 2;

    long _selectedMemberIdx = -1;

    public UIRecyclingScrollView _scrollView = null!;
    public UIRemainTime _remainTime = null!;
    public UISprite _tierIcon = null!;

    /// <summary>Their texts have a place for the number.</summary>
    public UILabelHelper _tierName = null!, _myRank = null!, _nextPlace = null!, _challenges = null!;

    /// <summary>Which of the two lists shows.</summary>
    public SceneObject _groupOn = null!, _bestOn = null!;

    /// <summary>What the player's place brings, and the next one that brings more.</summary>
    public UIRewardRow _placeReward = null!, _nextReward = null!;
    public SceneObject _next = null!;

    static DivisionLeagueManager League => DivisionLeagueManager.instance;

    public override void HandleContext(Intent it)
    {
        base.HandleContext(it);
        if (it.Contains(SelectedMemberIDX))
            _selectedMemberIdx = it.Get(SelectedMemberIDX);
    }

    public override void OnEnter()
    {
        base.OnEnter();
        OnClickGroup();
    }

    public void OnClickGroup()
    {
        (_groupOn.active, _bestOn.active, _challenges.sceneObject.active) = (true, false, true);
        League.LoadRanking(result =>
        {
            if (isGone || !result.isSuccess || League.curRanking is not { } ranking || !_groupOn.active)
                return;

            ShowPlace(ranking);
            Fill([.. Enumerable.Range(0, ranking.Count).Select(place => DivisionLeagueManager.TranslateRankingProfile(place + 1, ranking[place]!))], ranking.MyRank);
        });
    }

    public void OnClickBest()
    {
        (_groupOn.active, _bestOn.active, _challenges.sceneObject.active) = (false, true, false);
        League.LoadTopRanking(result =>
        {
            if (isGone || !result.isSuccess || !_bestOn.active || League.curTopRanking.GetValueOrDefault(1) is not { } best)
                return;

            _myRank.DoRefresh([StringTable.Instance.GetRankingString($"{League.myTopRanking?.TODAY_RANK}")]);
            _tierName.SetTextWithId("Scene_LeaderBoard_OfAll", [League.myTopRanking?.TOTAL_USER_COUNT]);
            Fill(best.ConvertAll(row => new ZRRankingProfile
            {
                Rank = row.TODAY_RANK, Score = row.SCORE, MemberIdx = row.MEMBER_IDX, DisplayName = row.USER_NAME, ThumbnailUrl = row.THUMBNAIL_URL, Country = row.COUNTRY,
                Rise = row.YESTERDAY_RANK - row.TODAY_RANK,
            }), best.MyRank);
        });
    }

    void ShowPlace(DivisionRanking ranking)
    {
        _tierIcon.SetSprite(League.myTierImage);
        _tierName.SetTextWithId("Popup_LeagueClosed_Tier", [ranking.Tier]);
        _myRank.DoRefresh([StringTable.Instance.GetRankingString($"{ranking.MyRank}")]);
        _challenges.DoRefresh([AccountDataManager.WealthData?.rankerMatchPoint ?? 0]);
        _remainTime.Set(CommonUtil.UTCNow + League.NextDivisionRankingRemainTime);

        _placeReward.Show(RewardOf(ranking.MyRank));
        var better = DivisionLeagueTable.Instance.GetRewards(ranking.Tier, 1).FindLast(row => row.RewardRange < ranking.MyRank);
        _next.active = better != null;
        _nextPlace.DoRefresh([StringTable.Instance.GetRankingString($"{better?.RewardRange}")]);
        _nextReward.Show(RewardOf(better?.RewardRange ?? 0));

        List<RewardItem>? RewardOf(int place) => DivisionLeagueTable.Instance.GetRewardItem(League.WeekIdx, ranking.Tier, place);
    }

    void Fill(List<ZRRankingProfile> rows, int mine)
    {
        _scrollView.Initialization(rows.Count, (item, index) =>
        {
            if (item.GetComponent<UILeagueClosePopupListItem>() is not { } place)
                return;

            place.InitListItem(rows[index]);
            if (_groupOn.active)
                place.OfferMatch(mine);
        });
        var wanted = rows.FindIndex(row => row.MemberIdx == _selectedMemberIdx) + 1;
        _scrollView.MoveTo(Math.Max(0, (wanted > 0 ? wanted : mine) - 1 - PlacesAbove));
    }
}
