namespace Game.Features.Leagues.Rankings;

/// <summary>Who stands where in the league: the player's group of the week, the best of all, and what his place brings.</summary>
public sealed class UILeaderBoard : UIPanelActivity
{
    /// <summary>The player's group, and the best of each division.</summary>
    public enum eTabID { Group, Bronze = eDivision.Bronze, Silver = eDivision.Silver, Gold = eDivision.Gold, Master = eDivision.Master }

    public static readonly IntentKey<long> SelectedMemberIDX = new();

    sealed record BackupData(long memberIdx, eTabID tabID) : IBackup;

    /// <summary>So many places show above the one that is looked for.</summary>
    const int PlacesAbove = 3;

    long _selectedMemberIdx = -1;
    eTabID _selectedTabID;

    public UITabButton[] _tabButtons = [];
    public UITopRankerProfile _topRankerProfile = null!;
    public UIRecyclingScrollView _scrollView = null!;

    /// <summary>The player's own row, always in view.</summary>
    public UILeaderBoardListItem _myListItem = null!;

    public UIRemainTime _remainTime = null!;
    public UISprite _tierIcon = null!;
    public UILabel _myRank = null!;

    /// <summary>Their texts have places for numbers.</summary>
    public UILabelHelper _ofGroup = null!, _nextPlace = null!, _toNext = null!, _challenges = null!, _range = null!;

    /// <summary>What the player's place brings, and the next one that brings more.</summary>
    public UIArcadeRewardContainer _placeReward = null!, _nextReward = null!;
    public SceneObject _next = null!, _leads = null!;

    /// <summary>In place of the list, while the last week is counted.</summary>
    public SceneObject rankAggregate = null!;
    public UIRemainTime aggregateTime = null!;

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
        foreach (var tab in _tabButtons)
            tab.onTrigger = pressed => ShowTab((eTabID)pressed.tabID);
        aggregateTime.Finished -= ShowAgain;
        aggregateTime.Finished += ShowAgain;
        _challenges.DoRefresh([AccountDataManager.WealthData?.rankerMatchPoint ?? 0]);
        ShowTab(_selectedTabID);
    }

    public override IBackup Backup() => new BackupData(_selectedMemberIdx, _selectedTabID);

    /// <summary>Back from somebody's profile: the same list, and he in view.</summary>
    public override void Restore(IBackup? backup)
    {
        if (backup is not BackupData saved)
            return;

        _selectedMemberIdx = saved.memberIdx;
        ShowTab(saved.tabID);
    }

    /// <summary>Somebody in the list: more about him.</summary>
    public void OnClickHome(long memberIdx)
    {
        _selectedMemberIdx = memberIdx;
        UIPanelManager.ShowProfilePanel(memberIdx);
    }

    public override void OnExit()
    {
        _topRankerProfile.Leave();
        base.OnExit();
    }

    public void OnClickFight() => GameManager.Goto(GameSceneType.LeaguePlayerSearch);

    public void OnClickRewards() => UIPopupUtil.ShowPopup("WeeklyRewardPopup");

    public void OnClickTiers() => UIPopupUtil.ShowPopup("RewardScrollPopup");

    void ShowAgain() => ShowTab(_selectedTabID);

    void ShowTab(eTabID id)
    {
        _selectedTabID = id;
        foreach (var tab in _tabButtons)
            tab.isChecked = tab.tabID == (int)id;

        rankAggregate.active = League.IsLeagueCheckOutTime;
        _scrollView.sceneObject.active = _myListItem.sceneObject.active = !rankAggregate.active;
        aggregateTime.Set(League.DivisionLeagueEndRankCheckoutTime);

        // The sheet tells of the group, whatever list shows.
        League.LoadRanking(result =>
        {
            if (isGone || !result.isSuccess || League.curRanking is not { } ranking)
                return;

            ShowPlace(ranking);
            if (_selectedTabID == eTabID.Group && !rankAggregate.active)
                Fill([.. Enumerable.Range(0, ranking.Count).Select(place => DivisionLeagueManager.TranslateRankingProfile(place + 1, ranking[place]!))], ranking.MyRank);
        });
        if (id != eTabID.Group && !rankAggregate.active)
            League.LoadTopRanking(result =>
            {
                if (!isGone && result.isSuccess && _selectedTabID == id && League.curTopRanking.GetValueOrDefault((int)id) is { } best)
                {
                    Fill(best.ConvertAll(Translate), best.MyRank, League.myTopRanking is { } mine ? Translate(mine) : null);
                    _myListItem.ShowRate(League.myTopRanking?.TODAY_RANK ?? 0, League.myTopRanking?.TOTAL_USER_COUNT ?? 0);
                }
            });
    }

    static ZRRankingProfile Translate(DivisionTopRankingProfileData row) => new()
    {
        Rank = row.TODAY_RANK, Score = row.SCORE, MemberIdx = row.MEMBER_IDX, DisplayName = row.USER_NAME, ThumbnailUrl = row.THUMBNAIL_URL, Country = row.COUNTRY,
        Rise = row.YESTERDAY_RANK > 0 ? row.YESTERDAY_RANK - row.TODAY_RANK : 0, FrameID = row.profile_frame_id, NickID = row.profile_nick_id,
    };

    void ShowPlace(DivisionRanking ranking)
    {
        var (maxUp, maxDown) = UILeaderBoardListItem.RankerMatchRange(ranking.MyRank, ranking.Count);
        _range.DoRefresh([maxUp, maxDown]);
        _tierIcon.SetSprite(League.myTierImage);
        _myRank.text = StringTable.Instance.GetRankingString($"{ranking.MyRank}");
        _ofGroup.DoRefresh([ranking.Count, ranking.Tier]);
        _remainTime.Set(CommonUtil.UTCNow + League.NextDivisionRankingRemainTime);

        _placeReward.Set(RewardOf(ranking.MyRank));
        var better = DivisionLeagueTable.Instance.GetRewards(ranking.Tier, 1).FindLast(row => row.RewardRange < ranking.MyRank);
        (_next.active, _leads.active) = (better != null, better == null);
        if (better == null)
            return;

        _nextPlace.DoRefresh([StringTable.Instance.GetRankingString($"{better.RewardRange}")]);
        _toNext.DoRefresh([(ranking[better.RewardRange - 1]?.SCORE ?? 0) - (ranking.MyData?.SCORE ?? 0) + 1]);
        _nextReward.Set(RewardOf(better.RewardRange));

        List<RewardItem>? RewardOf(int place) => DivisionLeagueTable.Instance.GetRewardItem(League.WeekIdx, ranking.Tier, place);
    }

    /// <param name="mine">The player's place in the list; 0 when he is not in it.</param>
    /// <param name="own">His row, if the list lacks it.</param>
    void Fill(List<ZRRankingProfile> rows, int mine, ZRRankingProfile? own = null)
    {
        _scrollView.Initialization(rows.Count, (item, index) =>
        {
            if (item.GetComponent<UILeaderBoardListItem>() is not { } place)
                return;

            place.InitListItem(rows[index], this);
            if (_selectedTabID == eTabID.Group)
                place.SetRankerMatchBtn(mine, rows.Count);
        });
        own ??= rows.ElementAtOrDefault(mine - 1);
        _myListItem.sceneObject.active = own != null;
        if (own != null)
            _myListItem.InitListItem(own, this);
        if (rows.Count > 0)
            _topRankerProfile.SetUserData(rows[0].MemberIdx);

        var wanted = rows.FindIndex(row => row.MemberIdx == _selectedMemberIdx) + 1;
        _scrollView.MoveTo(Math.Max(0, (wanted > 0 ? wanted : mine) - 1 - PlacesAbove));
    }
}
