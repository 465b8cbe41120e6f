namespace Game.Features.Bosses.Fight.Prompts;

/// <summary>
/// Prompts during the scenes of a boss fight: which one comes next, how many points it asks for, and what all of them brought. The scenes
/// show them by <see cref="USQuickTimeEvent"/>.
/// </summary>
public sealed class QuickTimeEventManager : MonoSingleton<QuickTimeEventManager>
{
    public static readonly IntentKey<BossBattleStageGroupData> STAGE_GROUP_DATA = new();

    readonly Dictionary<eBossBattleQTEType, int> QteTargetScoreDictionary = [], QteCalculatingScoreDictionary = [];
    readonly Dictionary<eBossBattleQTEType, List<int>> QteTotalScoreDictionary = [];

    /// <summary>Prompts for the right moment, by their place in a scene. The next scene uses them again.</summary>
    readonly Dictionary<int, UIQuickTimeEventButton> QTETypeB_ButtonDictionary = [];
    Dictionary<int, BossBattleQteData?> _currentQteDataContainer = [];
    BossBattleStageGroupData? _currentStageGroupData;

    /// <summary>Of the prompt that runs, or ran last.</summary>
    public eBossBattleQTEType CurrentQTEType { get; set; } = eBossBattleQTEType.None;

    /// <summary>The score of this prompt stands.</summary>
    public bool IsCalculatingScoreFinished { get; set; }

    /// <summary>The prompt on the screen; none while none is asked.</summary>
    public UIQuickTimeEventButton? Running { get => field.OrNull() is { IsAsking: true } asking ? asking : null; internal set; }

    public int CurrentQteTargetScore
    {
        get => QteTargetScoreDictionary.GetValueOrDefault(CurrentQTEType);
        set => QteTargetScoreDictionary[CurrentQTEType] = value;
    }

    public int CurrentQteCalculatingScore
    {
        get => QteCalculatingScoreDictionary.GetValueOrDefault(CurrentQTEType);
        set
        {
            if (!IsCalculatingScoreFinished)
                QteCalculatingScoreDictionary[CurrentQTEType] = value;
        }
    }

    public bool IsQTESuccess => CurrentQteTargetScore > 0 && CurrentQteCalculatingScore >= CurrentQteTargetScore;

    static UIPanelActivity? Panel => UIPanelManager.available ? UIPanelManager.instance.current.OrNull() : null;

    public int TotalQTEScore => QteTotalScoreDictionary.Values.Sum(scores => scores.Sum());

    /// <summary>Seconds for which the result of a prompt stays.</summary>
    public static float DestroyInputDelayTime => (float)ConstantTable.Instance[ConstantsType.DestroyInputResultUI_Time];

    public override void Init(Intent it)
    {
        base.Init(it);
        ClearAllContainers();
        if (it.Contains(STAGE_GROUP_DATA))
            (_currentStageGroupData, _currentQteDataContainer) = (it.Get(STAGE_GROUP_DATA), []);
        InitBossBattleQteData(_currentStageGroupData?.IntroQTEID ?? 0);
    }

    /// <summary>Makes ready for a test. What the one before brought is kept.</summary>
    public void InitBossBattleQteData(int qteID)
    {
        if (qteID == 0)
            return;

        RestoreScore();
        IsCalculatingScoreFinished = false;
        if (_currentQteDataContainer.Count == 0 && _currentStageGroupData != null)
            _currentQteDataContainer = BossBattleTable.Instance.GetQteDataDictionaryByCurrentStage(_currentStageGroupData.ID, _currentStageGroupData.StageNumber) ?? [];
        if (_currentQteDataContainer.GetValueOrDefault(qteID) is not { } test)
            return;

        CurrentQTEType = test.Type;
        QteTargetScoreDictionary[test.Type] = test.TargetScore;
        QteCalculatingScoreDictionary.TryAdd(test.Type, 0);
    }

    /// <summary>What a test is worth in the end, whatever was pressed.</summary>
    public void Settle(BossBattleQteData test, bool isSuccess)
    {
        CurrentQteCalculatingScore = isSuccess ? test.InGameBonusScore : 0;
        IsCalculatingScoreFinished = true;
        InGameEventBusManager.Instance.FireEvent(new eInGameEvent.QuickTimeEventResult(isSuccess));
    }

    public UIQuickTimeEventButton? GetCurrentQTEButton(eBossBattleQTEType type, int index, SceneObject? template) => type switch
    {
        eBossBattleQTEType.QteTypeA => CreateQTEButton(template),
        eBossBattleQTEType.QteTypeB when QTETypeB_ButtonDictionary.GetValueOrDefault(index).OrNull() is { } known && known.transform.parent == Panel?.transform => known,
        eBossBattleQTEType.QteTypeB when CreateQTEButton(template) is { } made => QTETypeB_ButtonDictionary[index] = made,
        _ => null,
    };

    /// <summary>On the panel that shows now.</summary>
    public static UIQuickTimeEventButton? CreateQTEButton(SceneObject? template)
    {
        if (template == null || Panel is not { } panel)
            return null;

        var made = template.Copy(panel.transform);
        foreach (var part in made.AllBelow<Transform>(hiddenToo: true))
            part.sceneObject.layer = panel.sceneObject.layer;
        return made.Get<UIQuickTimeEventButton>();
    }

    /// <summary>After the last prompt of a match.</summary>
    public void EndQuickTimeEvent()
    {
        RestoreScore();
        foreach (var button in QTETypeB_ButtonDictionary.Values)
            button.OrNull()?.sceneObject.Destroy();
        QTETypeB_ButtonDictionary.Clear();
    }

    void ClearAllContainers()
    {
        QteTargetScoreDictionary.Clear();
        QteCalculatingScoreDictionary.Clear();
        QteTotalScoreDictionary.Clear();
    }

    public override void OnReset()
    {
        (_currentStageGroupData, _currentQteDataContainer) = (null, []);
        ClearAllContainers();
    }

    void RestoreScore()
    {
        foreach (var (type, score) in QteCalculatingScoreDictionary.ToList())
        {
            if (score > 0)
                QteTotalScoreDictionary.GetOrAdd(type).Add(score);
            QteCalculatingScoreDictionary[type] = 0;
        }
    }
}
