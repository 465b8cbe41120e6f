namespace Game.Features.Leagues.Rankings;

/// <summary>Who stands where in the league: the player's group of the week, the best of all, and what his place brings.</summary>
public sealed class UILeaderBoard : UIPanelActivity
{
    /// <summary>The player's group, the best of each division, and his friends.</summary>
    public enum eTabID { Group, Bronze = eDivision.Bronze, Silver = eDivision.Silver, Gold = eDivision.Gold, Master = eDivision.Master, Friends }

    public static readonly IntentKey<long> SelectedMemberIDX = new();

    /// <summary>What its pages are told of.</summary>
    internal static readonly IntentKey<UILeaderBoard> OWNER = new();

    sealed record BackupData(long memberIdx, eTabID tabID) : IBackup;

    /// <summary>So many places show above the one that is looked for.</summary>
    const int PlacesAbove = 3;

    long _selectedMemberIdx = -1;
    eTabID _selectedTabID;

    public UITabButton[] _tabButtons = [];
    public UITopRankerProfile _topRankerProfile = null!;
    public UIChampionRankingTab _rankingTab = null!;
    public UITopRankingRecordTab _topRankingTab = null!;
    public UIClassLeagueRank _friendsTab = null!;

    public UIRemainTime _remainTime = null!;
    public UISprite _tierIcon = null!;
    public UILabel _myRank = null!;

    /// <summary>Their texts have places for numbers.</summary>
    public UILabelHelper _ofGroup = null!, _nextPlace = null!, _toNext = null!;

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
        _rankingTab.sceneObject.active = id == eTabID.Group && !rankAggregate.active;
        _topRankingTab.sceneObject.active = id is not (eTabID.Group or eTabID.Friends) && !rankAggregate.active;
        _friendsTab.sceneObject.active = id == eTabID.Friends && !rankAggregate.active;
        if (_friendsTab.sceneObject.active)
            _friendsTab.OnShowSocialLeague(this);
        aggregateTime.Set(League.DivisionLeagueEndRankCheckoutTime);

        var it = new Intent { { OWNER, this }, { SelectedMemberIDX, _selectedMemberIdx } };

        // The sheet tells of the group, whatever list shows.
        League.LoadRanking(result =>
        {
            if (isGone || !result.isSuccess || League.curRanking is not { } ranking)
                return;

            ShowPlace(ranking);
            if (_rankingTab.sceneObject.active)
                _rankingTab.OnEnterPanel(it);
            else
                _rankingTab.InitRankMatchUI();
        });
        if (_topRankingTab.sceneObject.active)
            League.LoadTopRanking(result =>
            {
                if (isGone || !result.isSuccess || _selectedTabID != id)
                    return;

                _topRankingTab.OnEnterPanel(it);
                _topRankingTab.SetTab(id - eTabID.Bronze);
            });
    }

    /// <summary>Who leads stands beside the list.</summary>
    public void ShowLeader(long member) => _topRankerProfile.SetUserData(member);

    /// <summary>The row with which a list begins that shows somebody's place.</summary>
    public static int FirstInView(int place) => Math.Max(0, place - 1 - PlacesAbove);

    void ShowPlace(DivisionRanking ranking)
    {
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
}
