namespace Game.Features.Events.Modes.Screen;

/// <summary>The stages of an event mode, each with its rule; whoever boxes for the player stands beside them.</summary>
public sealed class UIEventModeMainPanel : UIPanelActivity
{
    EventModeViewModel? _viewModel;
    EventModeStageGroup? _stage;

    /// <summary>The borrowed boxer goes on to the match.</summary>
    bool _isFight;

    public UIEventModeStageRow[] stages = [];
    public UIEventModeGift[] gifts = [];
    public UILabel who = null!, step = null!, title = null!, rule = null!, task = null!;
    public UILabelHelper whose = null!;
    public UIRemainTime time = null!;
    public UICommonRewardIcon_ScrollListItem taskGift = null!;
    public SceneObject taskDone = null!, missionNotice = null!;
    public UICustomButton fight = null!;
    public UIPriceItem skip = null!;

    static EventModeManager Manager => EventModeManager.instance;

    bool IsLadder => _viewModel?.EventMode_Type == EventModeType.EventModeMainTypeB;

    public override void OnEnter()
    {
        base.OnEnter();
        if ((_viewModel = Manager.SELECTED_VIEWMODEL ?? Manager.ACTIVATED_EVENT_LIST.FirstOrDefault()) is not { } mode)
            return;

        Manager.SELECTED_EVENTMODE_LIST_INDEX = mode.EventModeListIndex;
        time.Set(mode.FINISH_TIME);

        // A stage that was just won gives way to the next.
        var last = mode.CurEventModeNode.FindStage(Manager.SELECTED_STAGENUMBER_IN_GROUP);
        Choose(last != null && !mode.IsCleared(last.Index) ? last : mode.CurEventModeNode.FindStage(mode.CurrentStageNumber));
    }

    public override void OnExit()
    {
        base.OnExit();
        if (!_isFight)
            AccountDataManager.InitViewCharacter();
        _isFight = false;
    }

    public override void Refresh() => Choose(_stage);

    public void Choose(EventModeStageGroup? stage)
    {
        _stage = stage;
        if (stage == null || _viewModel is not { } mode)
            return;

        Manager.SELECTED_STAGENUMBER_IN_GROUP = stage.Index;
        var all = mode.CurEventModeNode.StageGroupList;
        for (var i = 0; i < stages.Length; i++)
            stages[i].Show(this, mode, all.ElementAtOrDefault(i), stage);

        step.text = StringTable.Instance.Format("EventMode_Step", stage.Index, all.Count) ?? "";
        title.SetTextWithId(stage.NameKey);
        rule.text = StringTable.Instance.GetItem(stage.RuleKey);
        ShowTask(mode, stage);
        var won = mode.GiftsOf(stage).OrderByDescending(gift => gift.WinningCondition).ToList();
        for (var i = 0; i < gifts.Length; i++)
            gifts[i].Show(won.ElementAtOrDefault(i), won.Count > 1);

        var isNext = stage.Index == mode.CurrentStageNumber && !mode.IsCleared(stage.Index);
        fight.isEnabled = !mode.IS_FINISHED && (!IsLadder || isNext || mode.IsCleared(stage.Index));
        fight.SetDisableToastStringID(mode.IS_FINISHED ? "FeedbackToast_EventModeList_EventPeriodExpired" : "FeedbackToast_BeatTheOneBelow");
        skip.sceneObject.active = IsLadder && isNext && stage.SkipLevelPriceValue > 0;
        if (skip.sceneObject.active)
            skip.SetPrice(RewardTypes.REWARD_CASH, stage.SkipLevelPriceValue);
        missionNotice.active = Manager.HaveUnRewardedMission(mode.EventModeListIndex);
        ShowBoxer(stage);
    }

    public void OnClickFight()
    {
        _isFight = true;
        GameManager.SetMatchType(IsLadder ? MatchType.EVENTMODE_TYPE_B : MatchType.EVENTMODE_TYPE_A);
        GameManager.Goto(IsLadder ? GameSceneType.EventModeWaitModeTypeB : GameSceneType.EventModeWaitModeTypeA);
    }

    public void OnClickMission() => UIEventModeMissionPopup.Show(_viewModel, Refresh);

    public void OnClickSkipStage()
    {
        if (_viewModel is not { } mode || _stage is not { } stage)
            return;

        UIPopupUtil.ShowCommonCostPopup(Text("Popup_EventModeTypeB_SkipLevel_Title"), Text("Popup_EventModeTypeB_SkipLevel_Desc"), $"{stage.SkipLevelPriceValue}", RewardTypes.REWARD_CASH,
            Text("Popup_EventModeTypeB_SkipLevel_Button_Purchase"), () => ResourceShortage.CheckHardCurrency(stage.SkipLevelPriceValue, () => EventModeService.RequestSkipStage(stage.Index, _ =>
            {
                if (!isGone && sceneObject.isShown)
                    Choose(mode.CurEventModeNode.FindStage(mode.CurrentStageNumber));
            })), closeOnOk: true, null);
    }

    void ShowTask(EventModeViewModel mode, EventModeStageGroup stage)
    {
        var mission = mode.TaskOf(stage);
        task.text = mission?.Description ?? "";
        taskGift.sceneObject.active = mission is { IsDone: false };
        taskDone.active = mission is { IsDone: true };
        if (mission != null)
            taskGift.SetPackage(mission.RewardPackageID);
    }

    /// <summary>The lent boxer, or the own one in plain gloves.</summary>
    void ShowBoxer(EventModeStageGroup stage)
    {
        if (stage.MY_PLAYER_DATA is not { } lent)
            return;

        whose.SetTextWithId(stage.IsOwnBoxer ? "EventMode_Own" : "EventMode_Lent");
        who.text = (lent as EventModePlayerData)?.BoxerName ?? lent.Name;
        new CharacterApplyDataBuilder().SetPlayerData(lent).Build(GameManager.player);
        GameManager.player.OrNull()?.Idle("Lobby");
    }

    static string Text(string key) => StringTable.Instance.GetItem(key);
}

/// <summary>A stage in the list: its rule, who waits there, and how well he was beaten.</summary>
public sealed class UIEventModeStageRow : SceneComponent
{
    UIEventModeMainPanel? _owner;
    EventModeStageGroup? _stage;

    public UILabel number = null!, title = null!, rule = null!, grade = null!;
    public UISprite portrait = null!;
    public SceneObject chosen = null!, won = null!;

    public void Show(UIEventModeMainPanel owner, EventModeViewModel mode, EventModeStageGroup? stage, EventModeStageGroup current)
    {
        (_owner, _stage) = (owner, stage);
        sceneObject.active = stage != null;
        if (stage == null)
            return;

        number.text = $"{stage.Index}";
        title.SetTextWithId(stage.NameKey);
        rule.text = StringTable.Instance.GetItem($"{stage.NameKey}_Short");
        portrait.SetPortrait(stage.OPPONENT_PLAYER_DATA);
        chosen.active = stage == current;
        won.active = mode.IsCleared(stage.Index);

        // Where a victory has grades, each gift is one of them.
        var gifts = mode.GiftsOf(stage).ToList();
        var taken = gifts.Count(gift => gift.IsRewarded);
        grade.text = gifts.Count > 1 && taken > 0 ? $"{MatchResultGrade.C + taken}" : "";
    }

    public void OnClick() => _owner?.Choose(_stage);
}

/// <summary>What a victory brings, and how early it must come.</summary>
public sealed class UIEventModeGift : SceneComponent
{
    public UILabel grade = null!;
    public UICommonRewardIcon_ScrollListItem icon = null!;
    public SceneObject taken = null!;

    public void Show(EventModeWinningRewardData? gift, bool hasGrades)
    {
        sceneObject.active = gift != null;
        if (gift == null)
            return;

        grade.text = hasGrades ? $"{MatchResultGrade.S + 1 - gift.WinningCondition}" : "";
        icon.SetPackage(gift.PackageID);
        taken.active = gift.IsRewarded;
    }
}
