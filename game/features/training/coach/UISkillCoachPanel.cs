namespace Game.Features.Training.Coach;

/// <summary>Lessons with the coach: how many in a row, what they cost, how long they take, and what they brought.</summary>
public sealed class UISkillCoachPanel : UIPanelActivity
{
    int _trainingCountSelect = 1, _maxTrainingCount = 1;
    bool _isFinishing;

    public UILabel _says = null!;
    public UILabelHelper _coachLevelLabel = null!, _accumulatePointLabel = null!, _countLabel = null!;
    public ProgressBar _lessons = null!;

    /// <summary>One node for each of <see cref="UIState"/>.</summary>
    public SceneObject[] _states = [];
    public UILabelHelper _expectedPoints = null!, _time = null!, _earning = null!, _earned = null!, _condition = null!, _nextLevel = null!;
    public UIPriceItem _start = null!, _immediate = null!, _levelUpPrice = null!;
    public UIRemainTime _remaining = null!;
    public SceneObject _choice = null!;

    /// <summary>The skill points of the player's boxers, now and after the lessons.</summary>
    public UIChangeRow[] _boxers = [];
    public SceneObject _ticket = null!, _film = null!;
    public UILabelHelper _ticketText = null!;

    /// <summary>What can be done with the coach now.</summary>
    public enum UIState
    {
        WAIT,
        TRAINING,
        TRAINING_COMPLETED,
        NOT_ACHIEVEMENT_LEVEL_UP,
        ACHIEVEMENT_LEVEL_UP,
        MASTER,
    }

    static TrainingManager Manager => TrainingManager.instance;

    static int Tickets => QuorinsInventory.GetItemCount(ConsumeItemTable.Instance.GetSkillTimeItemID);

    /// <summary>Minutes that a ticket takes off.</summary>
    static int MinutesOfTicket => int.TryParse(ConsumeItemTable.Instance.Get(ConsumeItemTable.Instance.GetSkillTimeItemID)?.param, CultureInfo.InvariantCulture, out var minutes) ? minutes : 0;

    public override void OnEnter()
    {
        base.OnEnter();
        _trainingCountSelect = 1;
        Refresh();
    }

    public override void Refresh()
    {
        base.Refresh();
        if (Manager.GetCoachStatus() is not { } coach || SkillTrainingCoachTable.Instance.Get(coach.CurrentLevel) is not { } level)
            return;

        var state = StateOf(coach, level);
        for (var i = 0; i < _states.Length; i++)
            _states[i].active = i == (int)state;

        _coachLevelLabel.DoRefresh([coach.CurrentLevel]);
        _accumulatePointLabel.DoRefresh([PointsOf(0, coach.currentTrainingID)]);
        _lessons.value = (coach.currentTrainingID - level.MaxTrainingID + level.MaxGetPoint) / (float)level.MaxGetPoint;
        _says.text = Manager.GetCoachScript(state switch
        {
            UIState.WAIT => TrainingManager.CoachScriptState.REST,
            UIState.TRAINING => TrainingManager.CoachScriptState.STAT_WORK,
            UIState.TRAINING_COMPLETED => TrainingManager.CoachScriptState.STAT_WORK_DONE,
            UIState.MASTER => TrainingManager.CoachScriptState.MASTER,
            _ => TrainingManager.CoachScriptState.LIMIT,
        });

        _choice.active = state == UIState.WAIT;
        ShowBoxers(state switch
        {
            UIState.WAIT => PointsOf(coach.currentTrainingID, _trainingCountSelect),
            UIState.TRAINING or UIState.TRAINING_COMPLETED => PointsOf(coach.currentTrainingID, coach.training_count),
            _ => 0,
        });
        switch (state)
        {
            case UIState.WAIT: ShowChoice(coach, level); break;
            case UIState.TRAINING: ShowWait(coach); break;
            case UIState.TRAINING_COMPLETED: _earned.DoRefresh([PointsOf(coach.currentTrainingID, coach.training_count)]); break;
            case UIState.NOT_ACHIEVEMENT_LEVEL_UP: _condition.DoRefresh([coach.CurrentLevel + 1, level.UpgradeCondition % 10000]); break;
            case UIState.ACHIEVEMENT_LEVEL_UP:
                _nextLevel.DoRefresh([coach.CurrentLevel + 1, level.MaxGetPoint]);
                _levelUpPrice.SetPrice(RewardTypes.REWARD_GOLD, level.UpgradeGold);
                break;
        }
    }

    public void OnClickPlus() => Choose(_trainingCountSelect + 1);

    public void OnClickMinus() => Choose(_trainingCountSelect - 1);

    /// <summary>As many as there are; once there, back to one.</summary>
    public void OnClickMinMaxButton() => Choose(_trainingCountSelect == _maxTrainingCount ? 1 : _maxTrainingCount);

    public void OnClickTrainingStart()
    {
        if (Manager.GetCoachStatus() is not { } coach)
            return;

        var gold = SkillTrainingTable.Instance.GetSkillTrainingUseGold(coach.currentTrainingID, _trainingCountSelect);
        ResourceShortage.CheckSoftCurrency(gold, () => Start(isCash: false), () => Start(isCash: true));

        void Start(bool isCash) => TrainingService.RequestTrainingWorkStart(_trainingCountSelect, isCash, null, Then(CheckTimingType.EVENT_BUTTON_INTENSETRAINING_SUCCESS));
    }

    public void OnClickTrainImmediately2() =>
        ResourceShortage.CheckHardCurrency(Price(), () => TrainingService.RequestTrainingWorkImmediateDone(Then(CheckTimingType.EVENT_BUTTON_EXTREMETRAINING_SUCCESS)));

    public void OnClickTrainTicketImmediately()
    {
        if (TicketsToUse() is > 0 and var count)
            TrainingService.RequestConsumeSkillTrainingTimeDownItem(ConsumeItemTable.Instance.GetSkillTimeItemID, count, After);
    }

    public void OnClickTrainingAD() => AdManager.instance.Show(isWatched =>
    {
        if (isWatched)
            TrainingService.RequestTrainingAdReward(TrainingManager.AdId, After);
    }, "SkillTraining");

    /// <summary>The points are counted before the coach goes on to the next lesson.</summary>
    public void OnComplete()
    {
        if (Manager.GetCoachStatus() is not { } coach || _isFinishing)
            return;

        var points = PointsOf(coach.currentTrainingID, coach.training_count);
        _isFinishing = true;
        TrainingService.RequestTrainingWorkDone((result, status) =>
        {
            _isFinishing = false;
            if (result.isSuccess)
                "Scene_Coach_Earned".ShowToast(points);
            Then(CheckTimingType.EVENT_BUTTON_TRAININGDONE_SUCCESS)(result, status);
        });
    }

    public void OnClickLevelUpMoney()
    {
        var gold = SkillTrainingCoachTable.Instance.Get(Manager.GetCoachStatus()?.CurrentLevel ?? 0)?.UpgradeGold ?? 0;
        ResourceShortage.CheckSoftCurrency(gold, () => TrainingService.RequestTrainingWorkLevelUp(eWorkDoneType.GOLD, After),
            () => TrainingService.RequestTrainingWorkLevelUp(eWorkDoneType.DIAMOND, After));
    }

    protected override void Created()
    {
        base.Created();
        _remaining.Finished += Refresh;
        _remaining.Updated += () => _immediate.SetPrice(RewardTypes.REWARD_CASH, Price());
    }

    static UIState StateOf(CoachStatus coach, SkillTrainingCoachItemData level) => coach.TaskState switch
    {
        not eTaskType.REST => TrainingManager.IsWorkDone(coach) ? UIState.TRAINING_COMPLETED : UIState.TRAINING,
        _ when coach.currentTrainingID < level.MaxTrainingID => UIState.WAIT,
        _ when !SkillTrainingCoachTable.Instance.Exists(coach.CurrentLevel + 1) => UIState.MASTER,
        _ => (AccountDataManager.UserData?.Level ?? 0) >= level.UpgradeCondition % 10000 ? UIState.ACHIEVEMENT_LEVEL_UP : UIState.NOT_ACHIEVEMENT_LEVEL_UP,
    };

    static int PointsOf(int first, int count) => Enumerable.Range(first, count).Sum(id => SkillTrainingTable.Instance.Get(id)?.GetPoint ?? 0);

    static int Price() => CommonLogicFunc.GetImmediatlyPrice(Manager.GetCoachStatus()?.GetRemainTime().TotalSeconds ?? 0);

    static int TicketsToUse() => MinutesOfTicket <= 0 ? 0
        : Math.Min(Tickets, (int)Math.Ceiling((Manager.GetCoachStatus()?.GetRemainTime().TotalMinutes ?? 0) / MinutesOfTicket));

    void Choose(int count)
    {
        _trainingCountSelect = Math.Clamp(count, 1, _maxTrainingCount);
        Refresh();
    }

    void ShowChoice(CoachStatus coach, SkillTrainingCoachItemData level)
    {
        _maxTrainingCount = Math.Min(level.MaxTrainingID - coach.currentTrainingID, (int)ConstantTable.Instance.Get(ConstantsType.Select_Skill_Training_Count_Max));
        _trainingCountSelect = Math.Clamp(_trainingCountSelect, 1, _maxTrainingCount);
        _countLabel.DoRefresh([_trainingCountSelect]);
        _expectedPoints.DoRefresh([PointsOf(coach.currentTrainingID, _trainingCountSelect)]);
        _time.DoRefresh([TimeSpan.FromSeconds(SkillTrainingTable.Instance.GetSkillTrainingUseTime(coach.currentTrainingID, _trainingCountSelect)).ToText(2)]);
        _start.SetPrice(RewardTypes.REWARD_GOLD, SkillTrainingTable.Instance.GetSkillTrainingUseGold(coach.currentTrainingID, _trainingCountSelect));
    }

    void ShowBoxers(int more)
    {
        var boxers = AccountDataManager.UserData?.CharacterDataDict.Values.OfType<AccountCharacterData>().ToList() ?? [];
        for (var i = 0; i < _boxers.Length; i++)
        {
            if (boxers.ElementAtOrDefault(i) is { } boxer)
                _boxers[i].Show(StringTable.Instance.GetItem($"Common_FACE_Name_{boxer.ID}"), $"{boxer.GetSkillPoint()}", $"{boxer.GetSkillPoint() + more}");
            else
                _boxers[i].Hide();
        }
    }

    void ShowWait(CoachStatus coach)
    {
        _earning.DoRefresh([PointsOf(coach.currentTrainingID, coach.training_count)]);
        _remaining.Set(coach.useEndTime);
        _immediate.SetPrice(RewardTypes.REWARD_CASH, Price());
        (_ticket.active, _film.active) = (TicketsToUse() > 0, TicketsToUse() == 0 && TrainingManager.IsAdReady());
        _ticketText.DoRefresh([TicketsToUse()]);
    }

    /// <summary>Lessons and marks hear of it.</summary>
    Action<QuorinsResult, CoachStatus?> Then(CheckTimingType moment) => (result, status) =>
    {
        After(result, status);
        if (!result.isSuccess)
            return;
        CoreTaskIndicatorManager.instance.CheckCoreTaskCondition();
        OutGameTutorialManager.instance.Check(moment);
    };

    void After(QuorinsResult result, CoachStatus? status)
    {
        Manager.RefreshCoachStatus(status);
        if (!isGone)
            Refresh();
    }
}
