using static Game.Features.Training.Coach.TrainingManager;
using static Game.Features.Training.Coach.UICoachListItem;
using CoachRow = Rules.Training.Coach;

namespace Game.Features.Training.Coach;

/// <summary>All coaches: who they are, what each can teach, and the lesson that he gives now.</summary>
public sealed class UICoachPanel : UIPanelActivity
{
    /// <summary>The player comes to train this, or another of its kind.</summary>
    public static readonly IntentKey<StatType?> STAT = new();

    /// <summary>He was sent here for whatever can be trained now: one coach after the other.</summary>
    public static readonly IntentKey<bool> WANTS_LESSON = new();

    CoachRow? _coach;
    StatType _stat;
    StatType? _wanted;
    bool _isFinishing, _wantsLesson;
    UIPopupActivity? _stopQuestion;

    public UICoachListItem[] _coaches = [];
    public UICoachSystem _system = null!;
    public UICoachStat[] _stats = [];
    public UILabel _title = null!, _desc = null!;
    public UIChangeRow _change = null!;
    public UIRemainTime _remaining = null!;
    public UIPriceItem _hire = null!, _hireCash = null!, _train = null!, _buy = null!, _finish = null!;
    public SceneObject _take = null!, _stop = null!;

    /// <summary>The player's own level has to rise first: how far he is, and where to go.</summary>
    public SceneObject _limit = null!;
    public UILabelHelper _playerLevel = null!, _experienceText = null!;
    public ProgressBar _experience = null!;

    static TrainingManager Manager => TrainingManager.instance;

    static StatData Stats => AccountDataManager.UserData?.LevelStat ?? new(initLevel: 0);

    CoachStatus? Status => _coach == null ? null : Manager.GetCoachStatus(_coach.Coach_ID);

    TrainingCostItem? Cost => CoachTable.Instance.GetTrainingCost(_stat, Stats.GetStatLevel(_stat));

    public override void HandleContext(Intent it) => (_wanted, _wantsLesson) = (it.Get(STAT), it.Get(WANTS_LESSON));

    public override IBackup Backup() => new Chosen(_coach, _stat);

    /// <summary>Whoever fetched gold or diamonds finds the same lesson.</summary>
    public override void Restore(IBackup? backup)
    {
        base.Restore(backup);
        if (_wantsLesson || backup is not Chosen { Coach: { } coach, Stat: var stat })
            return;
        Array.Find(_coaches, item => item.Coach == coach)?.OnSelectCoach();
        OnSelectStat(stat);
    }

    public override void OnEnter()
    {
        base.OnEnter();
        _system.Greet();
        var all = Manager.GetOrderedCoachList();
        for (var i = 0; i < _coaches.Length; i++)
            _coaches[i].OnCreate(all.ElementAtOrDefault(i), OnSelect);
        if (_wanted is { } wanted && Array.Find(_coaches, item => item.Coach?.TrainableStats.Exists(stat => stat.Stats_ID == wanted) == true) is { } teacher)
        {
            teacher.OnSelectCoach();
            OnSelectStat(teacher.Coach!.TrainableStats.Select(stat => stat.Stats_ID).Where(stat => IsOfKind(stat, wanted)).MinBy(Stats.GetStatLevel));
            _wanted = null;
        }
        else if (_wantsLesson && Manager.NextStatCoach != null)
            ChooseNext();
        else if (_coach == null)
            _coaches.FirstOrDefault(item => item.Coach?.TrainableStats.Count > 0)?.OnSelectCoach();
        else
            Refresh();
    }

    public override void Refresh()
    {
        base.Refresh();
        foreach (var item in _coaches)
            item.Refresh();
        if (_coach is not { } coach)
            return;

        _system.RefeshCoach(coach);
        for (var i = 0; i < _stats.Length; i++)
            _stats[i].Show(coach.TrainableStats.ElementAtOrDefault(i), _stat, Status != null, OnSelectStat);

        var state = StateOf(Status);
        _title.text = state == CoachState.NOT_EMPLOY ? StringTable.Instance.GetItem(coach.Name) : StringTable.Instance.GetStatName(_stat);
        var needed = AchievementTable.LevelOf(coach.AchievementID);
        var isOpen = state != CoachState.NOT_EMPLOY || AccountDataManager.UserData?.Level >= needed;
        var isTop = state == CoachState.TRAINABLE && Cost == null;
        var isLimit = isTop || state == CoachState.TRAINABLE && Stats.GetValueOrDefault(_stat).IsStatLimitBreak();
        _desc.text = state switch
        {
            CoachState.NOT_EMPLOY when !isOpen => StringTable.Instance.Format("Scene_CoachMode_Later", needed) ?? "",
            CoachState.NOT_EMPLOY => $"{getTrainingCategoryString(coach)}\n{StringTable.Instance.GetItem("Scene_CoachMode_Hire_Desc")}",
            CoachState.TRAINABLE when isTop => StringTable.Instance.GetItem("Popup_SkillInfo_Title_MaxLv"),
            CoachState.TRAINABLE when isLimit => StringTable.Instance.Format("Scene_CoachMode_Limit", Cost?.LimitBreakLevel ?? 0) ?? "",
            CoachState.TRAINABLE => StringTable.Instance.Format("Scene_Skill_Training_Time", TimeSpan.FromSeconds(Cost!.TrainingSecs).InTwoUnits()) ?? "",
            CoachState.WORKING => StringTable.Instance.GetItem("Scene_Coach_Running_Title"),
            _ => StringTable.Instance.GetItem("Scene_Coach_Done_Title"),
        };

        _change.sceneObject.active = state != CoachState.NOT_EMPLOY;
        var level = Stats.GetStatLevel(_stat);
        _change.Show(StringTable.Instance.GetItem("Popup_Gym_Level"), $"{level}", $"{(isLimit ? level : level + 1)}");
        _hire.sceneObject.active = _hireCash.sceneObject.active = state == CoachState.NOT_EMPLOY && isOpen;
        _hire.SetPrice(RewardTypes.REWARD_GOLD, coach.EmployGold);
        _hireCash.SetPrice(RewardTypes.REWARD_CASH, coach.EmployCash);
        _train.sceneObject.active = _buy.sceneObject.active = state == CoachState.TRAINABLE && !isLimit;
        _train.SetPrice(RewardTypes.REWARD_GOLD, (int)(Cost?.Price ?? 0));
        _buy.SetPrice(RewardTypes.REWARD_CASH, Cost == null ? 0 : CommonLogicFunc.GetStatPurchasePrice(Cost));
        _stop.active = _finish.sceneObject.active = _remaining.sceneObject.active = state == CoachState.WORKING;
        if (state == CoachState.WORKING)
            _remaining.Set(Status!.useEndTime);
        _finish.SetPrice(RewardTypes.REWARD_CASH, FinishPrice);
        _take.active = state == CoachState.WORK_COMPLETE;
        _limit.active = isLimit && !isTop && AccountDataManager.UserData != null;
        if (_limit.active && AccountDataManager.UserData is { } player)
        {
            _playerLevel.DoRefresh([player.Level]);
            UIProfilePanel.SetBoxerLevelInfo(player.Level, player.Experience, _experience, _experienceText);
        }
    }

    public void OnClickHire()
    {
        if (_coach is { } coach)
            ResourceShortage.CheckSoftCurrency(coach.EmployGold, () => Manager.EmployCoach(coach.Coach_ID, Hired), OnClickHireCash, coach.EmployCash);
    }

    public void OnClickHireCash()
    {
        if (_coach is { } coach)
            ResourceShortage.CheckHardCurrency(coach.EmployCash, () => Manager.EmployCoachByCash(coach.Coach_ID, Hired));
    }

    public void OnClickTrain()
    {
        if (_coach is { } coach && Cost is { } cost)
            ResourceShortage.CheckSoftCurrency((int)cost.Price, () => Start(isCash: false), () => Start(isCash: true));

        void Start(bool isCash) => Manager.WorkStart(_coach!.Coach_ID, (int)_stat, isCash, 1, After);
    }

    /// <summary>The next level at once.</summary>
    public void OnClickBuy()
    {
        if (_coach is { } coach && Cost is { } cost)
            ResourceShortage.CheckHardCurrency(CommonLogicFunc.GetStatPurchasePrice(cost), () => Manager.WorkPurchaseStat(coach.Coach_ID, _stat, TellBetter));
    }

    /// <summary>Where the player may win now.</summary>
    public void OnClickFight() => GameManager.Goto(ArcadeProgressManager.isLeagueNext ? GameSceneType.LeaguePlayerSearch : GameSceneType.ArcadeWorldMap);

    public void OnClickStop()
    {
        UIPopupUtil.AskBeforeLossByStringID("Scene_CoachMode_Stop", "Scene_CoachMode_Stop_Desc", "Scene_CoachMode_Stop", () => Manager.WorkCancel(_coach!.Coach_ID, After));
        _stopQuestion = UIPopupManager.instance.CurPopup;
    }

    public void OnClickFinish() => ResourceShortage.CheckHardCurrency(FinishPrice, () => Manager.WorkImmediateDone(_coach!.Coach_ID, After));

    public void OnClickTake()
    {
        if (_isFinishing || _coach is not { } coach)
            return;

        _isFinishing = true;
        Manager.WorkRelease(coach.Coach_ID, (result, id) =>
        {
            _isFinishing = false;
            TellBetter(result, id);
        });
    }

    protected override void Created()
    {
        base.Created();
        _remaining.Finished += () =>
        {
            // A lesson that is over can't be stopped any more.
            if (_stopQuestion is { isGone: false } question)
                UIPopupManager.instance.ClosePopup(question);
            Refresh();
        };
        _remaining.Updated += () => _finish.SetPrice(RewardTypes.REWARD_CASH, FinishPrice);
    }

    int FinishPrice => CommonLogicFunc.GetImmediatlyPrice(Status?.GetRemainTime().TotalSeconds ?? 0);

    static bool IsOfKind(StatType stat, StatType other) => StringTableExtension.StatCategoryOf(stat) == StringTableExtension.StatCategoryOf(other);

    /// <summary>The one who teaches skills has a screen of his own.</summary>
    void OnSelect(CoachRow coach)
    {
        if (coach.TrainableStats.Count == 0)
        {
            GameManager.Goto(GameSceneType.SkillCoachMode);
            return;
        }

        _coach = coach;
        _stat = Status is { TaskState: not eTaskType.REST } busy ? (StatType)busy.TaskValue : Weakest(coach);
        _system.Greet();
        Refresh();
    }

    static StatType Weakest(CoachRow coach) => coach.TrainableStats.MinBy(stat => Stats.GetStatLevel(stat.Stats_ID))!.Stats_ID;

    /// <summary>While he works on one, the others wait.</summary>
    void OnSelectStat(StatType stat)
    {
        if (Status is not { TaskState: eTaskType.REST })
            return;

        _stat = stat;
        Refresh();
        if (_train.sceneObject.active)
            _system.Say(CoachScriptState.POPUP_SELECT_STAT);
    }

    void Hired(QuorinsResult result, int coach_id) => After(result, CoachScriptState.POPUP_EMPLOY_RESULT);

    void TellBetter(QuorinsResult result, int coach_id)
    {
        if (result.isSuccess)
            "Scene_CoachMode_Better".ShowToast(StringTable.Instance.GetStatName(_stat), Stats.GetStatLevel(_stat));

        // What is at its top, or has to wait for a higher level, gives way to what can go on.
        if (result.isSuccess && _coach is { } coach && (Cost == null || Stats.GetValueOrDefault(_stat).IsStatLimitBreak()))
            _stat = Weakest(coach);
        After(result, CoachScriptState.POPUP_STAT_WORK_RESULT);
    }

    void After(QuorinsResult result, int coach_id) => After(result, happened: null);

    void After(QuorinsResult result, CoachScriptState? happened)
    {
        if (isGone)
            return;

        Refresh();
        if (result.isSuccess && happened is { } state)
            _system.Say(state);
        if (_wantsLesson && Status is { TaskState: not eTaskType.REST })
            ChooseNext();
    }

    /// <summary>Whoever has time for a lesson, if anybody has.</summary>
    void ChooseNext() => Array.Find(_coaches, item => item.Coach == Manager.NextStatCoach)?.OnSelectCoach();

    sealed record Chosen(CoachRow? Coach, StatType Stat) : IBackup;
}
