using static Game.Features.Matches.Rival.RivalLeagueManager;

namespace Game.Features.Matches.Rival;

/// <summary>Whom the player fights next: who they are, what they can, and how the cycle stands.</summary>
public sealed class UIRivalGameTargetSelectPanel : UIPanelActivity, IResponse
{
    const string Texts = "Scene_RivalGameTargetSelect_", AdName = "RivalLeaguePlayChanceAdd";

    /// <summary>How rivals stand, and how those who have lost in this cycle.</summary>
    static readonly string[] _defaultAnimtionArray = ["rival_league_opponent_full_idle_01", "rival_league_opponent_full_idle_02", "rival_league_opponent_full_idle_03"];
    static readonly string[] _loseAnimtionNameArray = ["Defeat", "rival_league_lose"];

    bool _isRequested;

    public UIRecyclingScrollView _scrollView = null!;

    /// <summary>Who he is.</summary>
    public UILabelGradient _name = null!;
    public UILabel _subName = null!, _greeting = null!;
    public UISprite _flag = null!;

    /// <summary>How strong he is, and how strong the player.</summary>
    public UILabel _totalStatScore = null!, _ownStatScore = null!;
    public UIEquipmentAndSkillView _targetCharacterInfoView = null!;
    public SparringBuffIcon sprbBuffIcon = null!;

    /// <summary>Their texts have places for numbers.</summary>
    public UILabelHelper _highScoreLabel = null!, _ongoingScoreLabel = null!, _fightRemianCountLabel = null!, _chargeRemianCountLabel = null!, _playRewardWinCountLabel = null!;
    public UICustomButton _fightButton = null!;
    public UILabel _fightButtonLabel = null!;

    /// <summary>A new cycle, and one more match in this one.</summary>
    public SceneObject _restartButton = null!, _chargeBtnsObj = null!, _chargeAdButton = null!;
    public UIPriceItem _chargePaidButton = null!;

    /// <summary>The next reward of this cycle's wins.</summary>
    public UIArcadeRewardContainer _rewardIcon = null!;
    public SceneObject _rewardCheckIcon = null!;

    static RivalLeagueManager League => RivalLeagueManager.Instance;

    static RivalLeagueTargetDataViewModel? Target => League.CurrentTargetDataViewModel;

    public override void HandleContext(Intent it)
    {
        if (!it.Get(INTENT_IS_BACK_FROM_MATCH) || !League.IsWinRewardReceive)
            return;

        League.IsWinRewardReceive = false;
        Toast.Create(StringTable.Instance.GetItem("Toast_SeasonPass_Sent_Reward_To_Mailbox"), "mail", Toast.eBgColorType.Blue).Show();
    }

    public override void OnEnter()
    {
        base.OnEnter();
        _isRequested = false;
        League.SendRivalMatchBotData(_ =>
        {
            if (!isGone)
                Init();
        });
    }

    public override void Restore(IBackup? backup) => Init();

    public void OnClickFightButton()
    {
        if (League.GetPlayState() == ePlayState.STATE_1)
            GameManager.Goto(GameSceneType.RivalGamePlayerReady);
        else if (League.GetPlayState() == ePlayState.STATE_2 && Target is { IsMatchFinished: false })
            UICharacterSelectPopup.Choose(MatchType.RIVAL_LEAGUE, League.RemainOf, "FeedbackToast_RivalBoxerUsed", OnGoToFightMode);
    }

    public void OnClickRestartButton() => UIRivalGameOneCycleResetGuidePopup.Show(Init);

    public void OnClickChargeReward_ByAd() => AddMatch(AdTable.Instance.Get(AdName)?.ID ?? 0);

    public void OnClickCharge_ByPaid() => ResourceShortage.CheckHardCurrency(PriceOfMatch, () => AddMatch(0));

    public void OnClickRewardBox() => UIRivalGamePlayRewardPopup.Show(League.WinCount, League.PlayRewardPackageInfoDictionary);

    public void OnClickScoreInfoButton() => UIPopupUtil.ShowPopup(UIRivalGameCharacterScoreComparePopup.NAME);

    public void OnClickStatDetailButton() => Target?.GetBasePlayerData(data =>
    {
        if (data != null)
            UIPopupUtil.ShowPopup("StatsPopup", new()
            {
                { UIStatsPopup.BOXERSTAT_DATA, data.StatSystem }, { UIStatsPopup.CHARACTER_ID, data.MainCharacterID }, { UIStatsPopup.CHARACTER_NAME, data.Name },
            });
    });

    static int PriceOfMatch => League.Settings?.AddChanceToPlayMatchInOneCycle_Prices.ElementAtOrDefault(League.INFO.AddChargeCount) ?? 0;

    void AddMatch(int adId) => RivalLeagueService.RequestChargeCountData(adId, isSuccess =>
    {
        if (isSuccess && !isGone)
            Init();
    });

    void Init()
    {
        League.CurrentTargetDataViewModel ??= League.Targets.Find(one => !one.IsMatchFinished) ?? League.Targets.FirstOrDefault();
        if (Target is { IsMatchFinished: true } && League.GetPlayState() == ePlayState.STATE_2)
            League.CurrentTargetDataViewModel = League.Targets.Find(one => !one.IsMatchFinished) ?? Target;
        _scrollView.Initialization(League.Targets.Count, (item, index) => item.GetComponent<UIRivalGameTargetSelectListItem>()?.SetListItem(League.Targets[index], OnRefreshCharacterInfo));
        ShowTarget();
        ShowCycle();
        SetWinRewardBox();
    }

    void OnRefreshCharacterInfo(RivalLeagueTargetDataViewModel viewModel)
    {
        League.CurrentTargetDataViewModel = viewModel;
        _scrollView.RefreshAll();
        ShowTarget();
        ShowCycle();
    }

    void ShowTarget()
    {
        if (Target is not { } target)
            return;

        _name.text = target.TargetCharacterName;
        _name.ApplyNickNameStyle(target.NameStyleIndex);
        (_subName.text, _greeting.text) = (target.NickName, target.Greeting);
        _flag.SetFlagImage(target.CountryCode);
        _ownStatScore.text = AccountDataManager.UserData is { } own ? $"{UIStatsPopup.GetUITotalValue(own.StatSystem, own.MainCharacterID):N0}" : "";
        _totalStatScore.text = "…";
        target.GetBasePlayerData(data =>
        {
            if (isGone || target != Target || data?.MainCharacterData is not { } boxer)
                return;

            _totalStatScore.text = $"{UIStatsPopup.GetUITotalValue(data.StatSystem, data.MainCharacterID):N0}";
            _targetCharacterInfoView.Init(boxer);
            sprbBuffIcon.SetData(boxer.PresetData?.SPR_Buff_ID ?? 0, boxer.PresetData?.SPR_Buff_expired_date ?? default);
            var poses = target.IsWin ? _loseAnimtionNameArray : _defaultAnimtionArray;
            RivalLeagueCommonSceneController.Call(eRivalGameModeType.TargetSelectMode, poses[target.RivalGameTargetID % poses.Length], data);
        });
    }

    /// <summary>What is left of the cycle, and what can be added to it.</summary>
    void ShowCycle()
    {
        var state = League.GetPlayState();
        var canFight = state is ePlayState.STATE_1 or ePlayState.STATE_2;
        _highScoreLabel.DoRefresh([League.CurrentHighestRivalGameScore]);
        _ongoingScoreLabel.DoRefresh([League.CurrentOngoingRivalGameScore]);
        _fightButton.sceneObject.active = canFight;
        _fightButton.isEnabled = Target is { IsMatchFinished: false };
        _fightButton.SetDisableToastStringID("FeedbackToast_RivalFought");
        _fightButtonLabel.SetTextWithId(Texts + (state == ePlayState.STATE_1 ? "FightButton_RivalGameReady" : "FightButton_FightNow"));
        _fightRemianCountLabel.SetTextWithId($"{Texts}FightButton_GuidePlayTimes", [League.RemainPlayCountInOneCycle, League.InOneCyclePlayableCountMax + League.INFO.AddChargeCount]);

        _restartButton.active = !canFight;
        var more = state is ePlayState.STATE_6 or ePlayState.STATE_7 && League.Targets.Exists(one => !one.IsMatchFinished)
            ? Math.Min(League.RemainCurrentPlayableChance(), (League.Settings?.AddChanceToPlayMatchInOneCycle ?? 0) - League.INFO.AddChargeCount) : 0;
        _chargeBtnsObj.active = more > 0;
        _chargeRemianCountLabel.SetTextWithId($"{Texts}RemainPlayChanceChargeCount_Active", [more]);
        _chargeAdButton.active = AdManager.instance.IsReady(AdName);
        _chargePaidButton.SetPrice(AssetType.Cash, PriceOfMatch);
    }

    void SetWinRewardBox()
    {
        var (rewards, next) = (League.PlayRewardPackageInfoDictionary, League.NextWinForReward);
        if (!rewards.TryGetValue(next, out var package))
            return;

        _rewardIcon.Set(RewardTable.Instance.GetPackageItem(package));
        _rewardCheckIcon.active = League.WinCount >= next;
        _playRewardWinCountLabel.SetTextWithId(League.WinCount >= next ? "RivalLeague_PlayReward_Complete" : "RivalLeague_PlayReward_Count", [next - League.WinCount]);
    }

    void OnGoToFightMode(int characterID)
    {
        if (_isRequested)
            return;

        _isRequested = true;
        UIWaitResponse.instance?.Add(this, hideUI: false);
        League.SendRivalMatchStart(characterID, isSuccess =>
        {
            _isRequested = false;
            UIWaitResponse.instance?.Remove(this);
            if (!isSuccess)
                return;

            GameManager.searchedPlayerData = League.TargetCharacterAIPlayerData;
            Npc.Leave();
            GameManager.ChangeGameMode(GameType.RivalGameMatchFightMode);
        });
    }
}

/// <summary>A rival in the list, and how the match against him ended.</summary>
public sealed class UIRivalGameTargetSelectListItem : SceneComponent
{
    RivalLeagueTargetDataViewModel? _currentViewModel;
    Action<RivalLeagueTargetDataViewModel>? _onClickListItem;

    public UISprite _flag = null!, _face = null!;
    public UIProfileIcon _profile = null!;
    public UILabelGradient _targetName = null!;
    public UILabel _subName = null!, _difficulty = null!;
    public SceneObject _matchResultWin = null!, _matchResultLose = null!, _selectedObject = null!;

    public void SetListItem(RivalLeagueTargetDataViewModel viewModel, Action<RivalLeagueTargetDataViewModel> callback)
    {
        (_currentViewModel, _onClickListItem) = (viewModel, callback);
        _flag.SetFlagImage(viewModel.CountryCode);
        _face.sceneObject.active = viewModel.User == null;
        _face.SetSprite(viewModel.Portrait);
        _profile.sceneObject.active = viewModel.User != null;
        if (viewModel.User is { } user)
            _profile.Set(user.ProfileImageURL, user.MemberIndex, user.FrameID);
        _targetName.text = viewModel.TargetCharacterName;
        _targetName.ApplyNickNameStyle(viewModel.NameStyleIndex);
        (_subName.text, _difficulty.text) = (viewModel.User == null ? viewModel.NickName : "", viewModel.DifficultyGuide);
        (_matchResultWin.active, _matchResultLose.active) = (viewModel is { IsMatchFinished: true, IsWin: true }, viewModel is { IsMatchFinished: true, IsWin: false });
        _selectedObject.active = RivalLeagueManager.Instance.CurrentTargetDataViewModel == viewModel;
    }

    public void OnClickListItem()
    {
        if (_currentViewModel is { } target)
            _onClickListItem?.Invoke(target);
    }
}
