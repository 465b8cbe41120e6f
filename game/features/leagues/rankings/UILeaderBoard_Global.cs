namespace Game.Features.Leagues.Rankings;

/// <summary>The league of the week: the player's group, the best of each division, and his friends.</summary>
public sealed class UILeaderBoard_Global : LeaderBoard_BaseChild
{
    public enum ePage { Group, Bronze = eDivision.Bronze, Silver = eDivision.Silver, Gold = eDivision.Gold, Master = eDivision.Master, Friends }

    public UITabButton[] pageButtons = [];
    public UIChampionRankingTab _rankingTab = null!;
    public UITopRankingRecordTab _topRankingTab = null!;
    public UIClassLeagueRank _friendsTab = null!;

    public UIRemainTime weekEnds = null!;
    public UISprite _tierIcon = null!;
    public UILabel _myRank = null!;

    /// <summary>Their texts have places for numbers.</summary>
    public UILabelHelper _ofGroup = null!, _nextPlace = null!, _toNext = null!;

    /// <summary>When the player's place brings its reward.</summary>
    public UILabelHelper now = null!;

    /// <summary>What the player's place brings, and the next one that brings more.</summary>
    public UIArcadeRewardContainer _placeReward = null!, _nextReward = null!;
    public SceneObject _next = null!, _leads = null!;

    /// <summary>The page that shows.</summary>
    [Runtime] public ePage Page { get; set; }

    static DivisionLeagueManager League => DivisionLeagueManager.instance;

    public override bool IsOpen => true;

    public override void Fight() => GameManager.Goto(GameSceneType.LeaguePlayerSearch);

    public void OnClickRewards() => UIPopupUtil.ShowPopup("WeeklyRewardPopup");

    public void OnClickTiers() => UIPopupUtil.ShowPopup("RewardScrollPopup");

    protected override void Created()
    {
        foreach (var tab in pageButtons)
            tab.onTrigger = pressed =>
            {
                Page = (ePage)pressed.tabID;
                Load();
            };
    }

    protected override void Load()
    {
        foreach (var tab in pageButtons)
            tab.isChecked = tab.tabID == (int)Page;
        if (League.IsLeagueCheckOutTime)
            SetCheckOutRemainTime(League.DivisionLeagueEndRankCheckoutTime);
        else
            SetState(eState.Available);

        var isThere = State == eState.Available;
        _rankingTab.sceneObject.active = isThere && Page == ePage.Group;
        _topRankingTab.sceneObject.active = isThere && Page is not (ePage.Group or ePage.Friends);
        _friendsTab.sceneObject.active = isThere && Page == ePage.Friends;
        if (_friendsTab.sceneObject.active)
            _friendsTab.OnShowSocialLeague(Parent, SelectedMemberIdx);

        // What the login has told stands there until the server answers.
        if (League.curRanking is { } known)
            ShowPlace(known);
        var (it, page) = (new Intent { { UILeaderBoard.OWNER, Parent }, { UILeaderBoard.SelectedMemberIDX, SelectedMemberIdx } }, Page);

        // The sheet tells of the group, whatever list shows.
        League.LoadRanking(result =>
        {
            if (isGone || !result.isSuccess || League.curRanking is not { } ranking)
                return;

            ShowPlace(ranking);
            if (_rankingTab.sceneObject.isShown)
                _rankingTab.OnEnterPanel(it);
            else
                _rankingTab.InitRankMatchUI();
        });
        if (_topRankingTab.sceneObject.active)
            League.LoadTopRanking(result =>
            {
                if (isGone || !result.isSuccess || Page != page || !_topRankingTab.sceneObject.isShown)
                    return;

                _topRankingTab.OnEnterPanel(it);
                _topRankingTab.SetTab(page - ePage.Bronze);
            });
    }

    void ShowPlace(DivisionRanking ranking)
    {
        _tierIcon.SetSprite(League.myTierImage);
        _myRank.text = StringTable.Instance.GetRankingString($"{ranking.MyRank}");
        _ofGroup.DoRefresh([ranking.Count, ranking.Tier]);
        weekEnds.Set(CommonUtil.UTCNow + League.NextDivisionRankingRemainTime);

        now.SetTextWithId(ranking.MyData is { } own && !DivisionLeagueTable.Instance.IsPaid(own) ? "Scene_LeaderBoard_IfFought" : "Scene_LeaderBoard_IfOver");
        _placeReward.Set(RewardOf(ranking.MyRank));
        var better = DivisionLeagueTable.Instance.GetRewards(ranking.Tier, 1).FindLast(row => row.RewardRange < ranking.MyRank);
        (_next.active, _leads.active) = (better != null, better == null);
        if (better == null)
            return;

        _nextPlace.DoRefresh([StringTable.Instance.GetRankingString($"{better.RewardRange}")]);
        _toNext.DoRefresh([(ranking[better.RewardRange - 1]?.SCORE ?? 0) - (ranking.MyData?.SCORE ?? 0)]);
        _nextReward.Set(RewardOf(better.RewardRange));

        List<RewardItem>? RewardOf(int place) => DivisionLeagueTable.Instance.GetRewardItem(League.WeekIdx, ranking.Tier, place);
    }
}
