namespace Game.Features.Leagues.Champion;

/// <summary>The league: the price of a search, whom it found, and what beating him brings.</summary>
public sealed class ChampionLeaguePreview : StarPointPreview
{
    /// <summary>One of them shows.</summary>
    public SceneObject found = null!, searching = null!, nobody = null!;

    /// <summary>What the next search takes, beside the opponent and without one.</summary>
    public UIPriceItem another = null!, first = null!;
    /// <summary>The player's standing.</summary>
    public SceneObject place = null!;
    public UISprite tierIcon = null!;
    public UILabelHelper rankLabel = null!;
    public UIRewardRow placeReward = null!;
    public UIRemainTime remainTime = null!;
    public UILabel scoringGold = null!, scoringBox = null!, scoringLoss = null!, _eventDescLabel = null!;

    /// <summary>What helps today. Whoever points at the first reads all.</summary>
    public PointedAt _eventObject = null!;
    public InGameEventToolTip _tooltipEvent = null!;

    /// <summary>How many rankers can be challenged today. It leads to them.</summary>
    public UILabelHelper rankerMatchPoint = null!;

    /// <summary>While there was one.</summary>
    public SceneObject lastWeek = null!;

    static PlayerSearchMode? Mode => GameManager.GetGameMode<PlayerSearchMode>();

    static int Price => StaffManager.instance.IsPlayerStaffOfTypeActive(StaffOptionType.LeagueSearchFree) ? 0 : AccountDataManager.ADData?.GetSearchCost() ?? 0;

    public override void Init()
    {
        base.Init();
        var state = Mode?.searchState;
        found.active = state == OpponentSearchState.SearchEnd;
        searching.active = state == OpponentSearchState.SearchStart;
        nobody.active = !found.active && !searching.active;
        if (nobody.active)
            ShowPlace();
        ShowPrice(another);
        ShowPrice(first);

        scoringGold.SetTextWithId("Scene_League_GoldOfWin", [GoldOfWin()]);
        scoringLoss.text = $"-{StarPointRules.LossAt(AccountDataManager.UserData?.LeaderScore ?? 0)}";
        ShowEvents();
        scoringBox.SetTextWithId(TimeBoxService.IsExistEmptySlot() ? "Scene_League_BoxOfWin" : "Scene_MatchReady_Guide_TimeBoxSlotFull");
    }

    /// <summary>Whoever can't pay may take whomever comes, or watch a film.</summary>
    public void OnSearchBtnClick()
    {
        if (Mode is not { CanSearchNow: true } mode)
            return;

        if (AccountDataManager.WealthData?.CanPurchase(RewardTypes.REWARD_GOLD, Price, 0) == true)
            mode.SearchOpponent(OpponentSearchType.Default);
        else if (DivisionLeagueManager.instance.isBlindMatchOn)
            UIPopupUtil.ShowPopup(UIBlindMatchPopup.NAME, UIBlindMatchPopup.Create(() => mode.SearchOpponent(OpponentSearchType.Blind), () => mode.SearchOpponent(OpponentSearchType.Free)));
    }

    public void OnClickRankers() => GameManager.Goto(GameSceneType.LeaderBoardMode);

    public void OnClickLastWeek() => UILastWeekLeaguePopup.Show();

    public void OnClickHelp() => UILeagueHelpPopup.Show(_eventObject.sceneObject.active ? UILeagueHelpPopup.Events : UILeagueHelpPopup.League);

    public void OnRewardGradeTipClick() => UIPopupUtil.ShowPopup("RewardScrollPopup");

    protected override string StarPointText => "Scene_OpponentSearchPanel_GetStarPointVaule";

    /// <summary>His greeting stands beside him.</summary>
    protected override string Story(BasePlayerData opponent) => "";

    /// <summary>Where the player stands this week, and what that will bring.</summary>
    void ShowPlace()
    {
        var league = DivisionLeagueManager.instance;
        place.active = league.curRanking is { MyRank: > 0 };
        if (league.curRanking is not { MyRank: > 0 and var rank } ranking)
            return;

        tierIcon.SetSprite(league.myTierImage);
        rankLabel.DoRefresh([StringTable.Instance.GetRankingString($"{rank}"), ranking.Count]);
        placeReward.Show(DivisionLeagueTable.Instance.GetRewardItem(league.WeekIdx, league.myTierGrade, rank));
        remainTime.Set(CommonUtil.UTCNow + league.NextDivisionRankingRemainTime);
        rankerMatchPoint.DoRefresh([AccountDataManager.WealthData?.rankerMatchPoint ?? 0]);
        lastWeek.active = league.lastRanking != null;
    }

    void ShowEvents()
    {
        var running = IGToolTipInfo.Running;
        _eventObject.sceneObject.active = running.Count > 0;
        if (running.Count == 0)
            return;

        _eventDescLabel.SetTextWithId(running[0].textIdx, [running[0].winScale]);
        _tooltipEvent.AddEventInfoList(running);
        (_eventObject.onOpen, _eventObject.onClose) = (_tooltipEvent.Show, _tooltipEvent.Hide);
    }

    static void ShowPrice(UIPriceItem tag)
    {
        if (Price > 0)
            tag.SetPrice(RewardTypes.REWARD_GOLD, Price);
        else
            tag.SetPrice(StringTable.Instance.GetItem("Common_Cost_Free"));
    }

    /// <summary>Whoever wins sooner gets more.</summary>
    static long GoldOfWin() => (long)Math.Round(new ChallengerMatchAnalytics
    {
        PlayerLevel = AccountDataManager.UserData?.Level ?? 1, EnemyLevel = GameManager.searchedPlayerData?.Level ?? 1,
        Winner = eWinnerType.PLAYER, CurrentRoundCount = Constants.instance.roundCount,
    }.CalcAcquisitionGold());
}
