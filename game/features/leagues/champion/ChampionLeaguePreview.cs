namespace Game.Features.Leagues.Champion;

/// <summary>
/// The league: the price of a search, whom it found, and what beating him brings. At the very top nobody is chosen any more: the match begins
/// with whoever comes.
/// </summary>
public sealed class ChampionLeaguePreview : StarPointPreview
{
    /// <summary>One of them shows.</summary>
    public SceneObject found = null!, searching = null!, nobody = null!;

    /// <summary>What the next search takes, beside the opponent and without one.</summary>
    public UIPriceItem another = null!, searchCost = null!;

    /// <summary>Somebody of the staff pays for the searches.</summary>
    public UIStaffEffect freeStaff = null!;

    /// <summary>In place of the search, at the top.</summary>
    public SceneObject _forceBlindState = null!;

    /// <summary>What such a match is worth nobody knows before.</summary>
    public UILabel _forceBlindRewardStarCount = null!, _forceBlindRewardBoxCount = null!;

    /// <summary>The player's standing.</summary>
    public SceneObject place = null!;
    public UISprite tierIcon = null!;
    public UILabelHelper rankLabel = null!;
    public UIArcadeRewardContainer placeReward = null!;
    public UIRemainTime remainTime = null!;
    public UILabel _searchGuide = null!, scoringBox = null!, scoringLoss = null!;
    public UIScoringNaturalNumber scoringGold = null!;

    /// <summary>What can be taken from the opponent besides.</summary>
    public UILabel lootableGold = null!;

    /// <summary>Gold is not spoken of while a win would bring no box, for want of room.</summary>
    public SceneObject goldObj = null!, boxFullMark = null!;

    public UIRankMatchShortcut rankers = null!;

    /// <summary>For whoever has a group.</summary>
    public UICustomButton _leaderBoardButton = null!;

    /// <summary>What is said to whoever paid for a search with a film.</summary>
    public string searchCostFreeToastStringId = "";

    /// <summary>While there was one.</summary>
    public UICustomButton lastWeek = null!;

    static DivisionLeagueManager League => DivisionLeagueManager.instance;

    static PlayerSearchMode? Mode => GameManager.GetGameMode<PlayerSearchMode>();

    static int Price => StaffManager.instance.IsPlayerStaffOfTypeActive(StaffOptionType.LeagueSearchFree) ? 0 : AccountDataManager.ADData?.GetSearchCost() ?? 0;

    public override void Init()
    {
        freeStaff.Init(UpdateSearchCost);
        UpdateUI(Mode?.searchState ?? OpponentSearchState.Invalid);
    }

    public override void UpdateUI(OpponentSearchState state)
    {
        base.Init();
        var isOver = League.IsOverStarPointBlindMatch();
        found.active = state == OpponentSearchState.SearchEnd;
        searching.active = state == OpponentSearchState.SearchStart;
        nobody.active = !found.active && !searching.active;
        if (nobody.active)
            ShowPlace();

        _forceBlindState.active = isOver;
        _leaderBoardButton.isEnabled = League.IsEnterDivision;
        searchCost.sceneObject.active = !isOver;
        another.sceneObject.active = !isOver;
        UpdateGuide(isOver);
        UpdateSearchCost();
        UpdateReward();
        SetForceBlindReward();
    }

    /// <summary>Whoever can't pay may take whomever comes, or watch a film.</summary>
    public void OnSearchBtnClick()
    {
        if (Mode is not { CanSearchNow: true } mode)
            return;

        if (AccountDataManager.WealthData?.CanPurchase(RewardTypes.REWARD_GOLD, Price, 0) == true)
            mode.SearchOpponent(OpponentSearchType.Default);
        else if (League.isBlindMatchOn)
        {
            UIPopupUtil.ShowPopup(UIBlindMatchPopup.NAME, UIBlindMatchPopup.Create(OnBlindMatchStart, OnBlindMatchAd));
            LogManager.UserAction(LogBase.ActionName.BLINDMATCHPOPUP_OPEN);
        }
    }

    public void OnBlindMatchStart() => Mode?.SearchOpponent(OpponentSearchType.Blind);

    void OnBlindMatchAd()
    {
        Mode?.SearchOpponent(OpponentSearchType.Free);
        if (StringTable.Instance.IsExist(searchCostFreeToastStringId))
            searchCostFreeToastStringId.ShowToast(Toast.eBgColorType.Gray);
    }

    public void OnLeaderBoardClick()
    {
        var player = AccountDataManager.UserData;
        LogManager.UserAction(LogBase.ActionName.LEAGUE_LEADERBOARD, $"{player?.Level}", $"{player?.MemberIDX}", $"{player?.LeaderScore}", GameManager.curSceneName);
        GameManager.Goto(GameSceneType.LeaderBoardMode);
    }

    public void OnDefenceRecordClick() => GameManager.Goto(GameSceneType.DefenseRecordMode);

    public void OnRewardGradeTipClick() => UIPopupUtil.ShowPopup("RewardScrollPopup");

    public void OnClickLastWeek() => League.ShowLastWeekPopupInfo();

    public void OnClickHelp() => UILeagueHelpPopup.Show(UILeagueHelpPopup.League);

    protected override string rankTextId => "Scene_OpponentSearchPanel_GetStarPointVaule";

    /// <summary>His greeting stands beside him.</summary>
    protected override string Story(BasePlayerData opponent) => "";

    /// <summary>Where the player stands this week, and what that will bring.</summary>
    void ShowPlace()
    {
        place.active = League.curRanking is { MyRank: > 0 };
        lastWeek.isEnabled = League.prevRanking != null;
        lastWeek.SetDisableToastStringID("FeedbackToast_League_FirstWeek");
        if (League.curRanking is not { MyRank: > 0 and var rank } ranking)
            return;

        tierIcon.SetSprite(League.myTierImage);
        rankLabel.DoRefresh([StringTable.Instance.GetRankingString($"{rank}"), ranking.Count]);
        placeReward.Set(DivisionLeagueTable.Instance.GetRewardItem(League.WeekIdx, League.myTierGrade, rank));
        remainTime.Set(CommonUtil.UTCNow + League.NextDivisionRankingRemainTime);
        rankers.Refresh();
    }

    void UpdateGuide(bool isOver) => _searchGuide.SetTextWithId(isOver ? "Scene_League_ForceBlind"
        : TimeBoxService.GetSlotCount(TimeBoxSlotState.Open) > 0 ? "Scene_League_RewardBoxTypeA"
        : !TimeBoxService.IsExistEmptySlot() ? "Scene_League_RewardBoxTypeB" : "Scene_League_Nobody_Desc");

    /// <summary>What a win brings, and what a defeat costs.</summary>
    void UpdateReward()
    {
        var hasRoom = TimeBoxService.IsExistEmptySlot();
        (goldObj.active, boxFullMark.active) = (hasRoom, !hasRoom);
        scoringGold.Init(0);
        scoringGold.Play(GoldOfWin(), CountSeconds);
        var purse = GameManager.searchedPlayerData?.LootableGold ?? 0;
        lootableGold.text = purse > 0 ? StringTable.Instance.Format("Scene_League_LootableGold", purse) ?? "" : "";
        scoringLoss.text = $"-{StarPointRules.LossAt(AccountDataManager.UserData?.LeaderScore ?? 0)}";
        scoringBox.SetTextWithId(hasRoom ? "Scene_League_BoxOfWin" : "Scene_MatchReady_Guide_TimeBoxSlotFull");
    }

    void SetForceBlindReward()
    {
        _forceBlindRewardStarCount.SetTextWithId(rankTextId, ["?"]);
        _forceBlindRewardBoxCount.SetTextWithId(TimeBoxService.IsExistEmptySlot() ? "Scene_League_BoxOfWin" : "Scene_MatchReady_Guide_TimeBoxSlotFull");
    }

    void UpdateSearchCost()
    {
        foreach (var tag in new[] { another, searchCost })
        {
            if (Price > 0)
                tag.SetPrice(RewardTypes.REWARD_GOLD, Price);
            else
                tag.SetPrice(StringTable.Instance.GetItem("Common_Cost_Free"));
        }
    }

    /// <summary>Whoever wins sooner gets more.</summary>
    static long GoldOfWin() => (long)Math.Round(new ChallengerMatchAnalytics
    {
        PlayerLevel = AccountDataManager.UserData?.Level ?? 1, EnemyLevel = GameManager.searchedPlayerData?.Level ?? 1,
        Winner = eWinnerType.PLAYER, CurrentRoundCount = Constants.instance.roundCount,
    }.CalcAcquisitionGold());
}
