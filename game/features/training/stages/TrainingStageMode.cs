namespace Game.Features.Training.Stages;

/// <summary>
/// A lesson in the ring: three tasks against a partner who does the same thing again and again. Nobody is hurt and nothing is sent; what
/// was learned is kept on the device.
/// </summary>
public abstract class TrainingStageMode : TrainingMode
{
    public static readonly IntentKey<List<TrainingStagePhaseData>> TutorialStage = new();

    const int Phases = 3;

    readonly InGameTutorialAI _partner = new();
    List<TrainingStagePhaseData> _stageList = [];
    Routine? _course, _corAIAction;
    bool _phaseEvadeCondition;

    protected TrainingStageMode(GameType modeId) : base(modeId)
    {
    }

    public int stageIndex { get; private set; }

    /// <summary>Seconds until the task begins anew; infinite where nobody is in a hurry.</summary>
    public float LeftTime { get; private set; }

    public TrainingStagePhaseData? CurPhase => _stageList.ElementAtOrDefault(stageIndex);

    public override bool isShowEnemy => true;

    public override bool isCheckTutorial => false;

    public override bool showToastOnEnterMode => false;

    /// <summary>How the partner waits before he evades a jab, a hook and an uppercut.</summary>
    protected abstract float[] EvadeDelays { get; }

    protected abstract bool IsTimed { get; }

    static TrainingStageRoundPanel? Panel => UIPanelManager.instance.current as TrainingStageRoundPanel;

    public override void OnEnterMode()
    {
        base.OnEnterMode();
        _stageList = GameManager.GetContext()?.Get(TutorialStage) ?? _stageList;
        (stageIndex, trainingStageRoundPause, LeftTime) = (0, true, float.PositiveInfinity);
        GameManager.match = null;
        GameManager.SetMatchType(MatchType.TUTORIAL);
        GameTime._InfiniteTime = true;
        GameManager.roundSystem?.Reset();
        if (GameManager.enemy.OrNull() is { } partner && AiManager.available)
            AiManager.instance.DisableAgent(partner);
        foreach (var boxer in GameManager.Boxers())
            boxer.onAttackResult += Punches.ProcTutorialAttackResult;
        InGameEventBusManager.Instance.AddEventSubscribe(eInGameEvent.OnAttackBegin, OnEventAttackBegin);
        InGameEventBusManager.Instance.AddEventSubscribe(eInGameEvent.OnAttackResult, OnEventAttackResult);
        GameManager.onSceneChangeEnd += OnSceneChangeEnd;
    }

    public override void OnLeaveMode()
    {
        GameManager.onSceneChangeEnd -= OnSceneChangeEnd;
        InGameEventBusManager.Instance.RemoveEventSubscribe(eInGameEvent.OnAttackBegin, OnEventAttackBegin);
        InGameEventBusManager.Instance.RemoveEventSubscribe(eInGameEvent.OnAttackResult, OnEventAttackResult);
        foreach (var boxer in GameManager.Boxers())
            boxer.onAttackResult -= Punches.ProcTutorialAttackResult;
        StopRoutine(_course);
        StopRoutine(_corAIAction);
        (GameTime._InfiniteTime, trainingStageRoundPause) = (false, false);
        GameManager.QuitGame();
        AccountDataManager.InitViewCharacter();
        base.OnLeaveMode();
    }

    /// <summary>The way back leads out of the ring at once.</summary>
    public override bool Back()
    {
        GameManager.QuitGame();
        return base.Back();
    }

    /// <summary>The panel has counted enough.</summary>
    public override void NextPhase()
    {
        StopRoutine(_corAIAction);
        StopRoutine(_course);
        trainingStageRoundPause = true;
        _course = StartRoutine(GoOn());
    }

    /// <summary>The clock of a task runs while nothing holds the round.</summary>
    protected override void EachFrame()
    {
        if (!IsTimed || trainingStageRoundPause || GameManager.curGameMode != this)
            return;

        LeftTime -= Clock.delta;
        if (LeftTime > 0)
            return;

        StopRoutine(_corAIAction);
        trainingStageRoundPause = true;
        _course = StartRoutine(Begin(CurPhase!.FailStorytellingID));
    }

    void OnSceneChangeEnd(GameSceneData scene)
    {
        GameManager.onSceneChangeEnd -= OnSceneChangeEnd;
        _course = StartRoutine(Open());
    }

    IEnumerator Open()
    {
        if (CurPhase is not { } phase)
            yield break;

        if (Npc.instance.GetNpcData(phase.NPCPublicCharacterID) is { } data)
            new CharacterApplyDataBuilder().SetPlayerData(data).Build(GameManager.enemy);
        yield return StartRoutine(LoadBoxers());

        GameManager.TutorialReady();
        GameManager.ResetCharacter();
        _course = StartRoutine(Begin(phase.StartStorytellingID));
    }

    /// <summary>The coach says what to do, two seconds are counted, and it begins.</summary>
    IEnumerator Begin(int story)
    {
        var phase = CurPhase!;
        _partner.Set(GameManager.enemy!, TrainingStageAIData.Instance.GetData(phase.NPC_AI), EvadeDelays);
        LeftTime = IsTimed ? phase.MissionCompValueList[0] : float.PositiveInfinity;
        Panel?.RefreshMission(phase);

        var isTold = false;
        UIStorytelling.Play(story, () => isTold = true);
        while (!isTold)
            yield return null;

        for (var left = 2; left > 0; left--)
        {
            Panel?.ShowCount(left);
            yield return new WaitFor.RealSeconds(1);
        }
        Panel?.ShowCount(0);
        foreach (var boxer in GameManager.Boxers())
        {
            boxer.skillSystem?.RemoveBuffAll();
            boxer.staminaSystem?.Reset();
        }
        GameManager.ResetPosition();
        trainingStageRoundPause = _phaseEvadeCondition = false;
        _corAIAction = StartRoutine(Act());
    }

    /// <summary>The partner guards, or strikes when the player leaves him time for it.</summary>
    IEnumerator Act()
    {
        while (true)
        {
            if (_partner.IsDefense())
            {
                _partner.AutoGuard();
                yield return new WaitFor.Seconds(_partner.RandomDefenseTime());
                _partner.LetGo();
            }
            else
            {
                while (GameManager.player is not { curState: BoxerState.Idle }
                    && CurPhase?.MissionType is not (TrainingStageMissionType.Attack_Hook_Upper or TrainingStageMissionType.EvasiveAttack_Evade))
                    yield return null;
                _partner.AutoAttack();
                yield return new WaitFor.Seconds(1);
            }
            yield return null;
        }
    }

    void OnEventAttackBegin(object[] prms)
    {
        if (!trainingStageRoundPause && prms.FirstOrDefault() is Character boxer && GameManager.IsPlayer(boxer) && _partner.WantsToEvade(boxer))
            StartRoutine(DelayEvade(boxer));
    }

    IEnumerator DelayEvade(Character player)
    {
        yield return new WaitFor.Seconds(_partner.GetEvadeDelayTime(player.curAttack?.type ?? AttackType.Invalid));

        // In the first task he stays with a punch that he has begun: it is there to be countered.
        if (!trainingStageRoundPause && (stageIndex > 0 || GameManager.enemy is not { curState: BoxerState.Attack }))
            _partner.AutoEvade();
    }

    void OnEventAttackResult(object[] prms)
    {
        if (!trainingStageRoundPause && prms.FirstOrDefault() is AttackResult result && IsDone(result))
            Panel?.UpdateAttackBeginMission();
    }

    /// <summary>Whether this blow is one of those that the task asks for.</summary>
    bool IsDone(AttackResult result)
    {
        if (CurPhase is not { } phase)
            return false;

        if (!GameManager.IsPlayer(result.hitter))
        {
            var isDodged = _phaseEvadeCondition && result.isMiss && phase.MissionType == TrainingStageMissionType.EvasiveAttack_Evade;
            _phaseEvadeCondition = false;
            return isDodged;
        }

        var punch = result.hitter.curAttack?.type ?? AttackType.Invalid;
        if (result.isMiss && phase.MissionType is TrainingStageMissionType.Attack_Hook_Upper or TrainingStageMissionType.EvasiveAttack_Evade)
        {
            _phaseEvadeCondition = phase.MissionType == TrainingStageMissionType.EvasiveAttack_Evade;
            StartRoutine(DelayAIAttack());
        }
        return phase.MissionType switch
        {
            TrainingStageMissionType.AttackCounter_Hook_Upper => punch is AttackType.Hook or AttackType.Uppercut && result.isCounterHit,
            TrainingStageMissionType.Attack_Hook_Upper => punch is AttackType.Hook or AttackType.Uppercut,
            TrainingStageMissionType.TimeAttack_Jab => punch == AttackType.Jab,
            TrainingStageMissionType.TimeAttack_Hook => punch == AttackType.Hook,
            TrainingStageMissionType.TimeAttack_Upper => punch == AttackType.Uppercut,
            _ => false,
        };
    }

    IEnumerator DelayAIAttack()
    {
        yield return new WaitFor.Seconds(0.1f);
        if (!trainingStageRoundPause)
            _partner.AutoAttack();
    }

    IEnumerator GoOn()
    {
        yield return new WaitFor.Seconds(IsTimed ? 1 : 1.8f);
        if (++stageIndex < Phases && CurPhase is { } next)
        {
            _course = StartRoutine(Begin(next.StartStorytellingID));
            yield break;
        }

        // What was learned counts on this device, until its reward is taken.
        var stage = _stageList[^1].SetStageID;
        if (AchievementTable.Instance.GetTrainingStageAchievementData(stage) is { } row)
        {
            CommonUtil.SetInt(KeyOf(row.AchievementID), 1);
            AchievementManager.OnTrainingStageMission();
        }
        Sounds.PlayMusic("BGM_Win", loop: true);
        GameManager.player.OrNull()?.Idle("Victory_03");
        GameManager.enemy.OrNull()?.Idle("Defeat");
        Panel?.ShowTrainingResultPopup();
    }

    /// <summary>Where the device keeps that a lesson was finished.</summary>
    public static string KeyOf(int achievement) => $"TrainingStage_{AccountDataManager.UserData?.MemberIDX}_{achievement}";
}

/// <summary>Counters, heavy punches, and dodging what comes back: as long as it takes.</summary>
[Mode(GameType.TrainingStagePlayMode1)]
public sealed class TrainingStagePlayMode1() : TrainingStageMode(GameType.TrainingStagePlayMode1)
{
    protected override float[] EvadeDelays => [0, 0.15f, 0.2f];

    protected override bool IsTimed => false;
}

/// <summary>So many punches of one kind before the time is up.</summary>
[Mode(GameType.TrainingStagePlayMode2)]
public sealed class TrainingStagePlayMode2() : TrainingStageMode(GameType.TrainingStagePlayMode2)
{
    protected override float[] EvadeDelays => [0, 0.2f, 0.3f];

    protected override bool IsTimed => true;
}
