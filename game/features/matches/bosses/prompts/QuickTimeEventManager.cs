namespace Game.Features.Matches.Bosses.Prompts;

/// <summary>
/// Prompts during the scenes of a boss fight: which one comes next, how many points it asks for, and what all of them brought. The scenes
/// show them by <see cref="USQuickTimeEvent"/>.
/// </summary>
public sealed class QuickTimeEventManager : MonoSingleton<QuickTimeEventManager>
{
    public static readonly IntentKey<BossBattleStageGroupData> STAGE_GROUP_DATA = new();

    readonly Dictionary<eBossBattleQTEType, int> _targets = [], _scores = [];
    readonly Dictionary<eBossBattleQTEType, List<int>> _kept = [];

    /// <summary>Prompts for the right moment, by their place in a scene. The next scene uses them again.</summary>
    readonly Dictionary<int, UIQuickTimeEventButton> _moments = [];
    Dictionary<int, BossBattleQteData?> _tests = [];
    BossBattleStageGroupData? _stage;

    /// <summary>Of the prompt that runs, or ran last.</summary>
    public eBossBattleQTEType CurrentQTEType { get; set; } = eBossBattleQTEType.None;

    /// <summary>The score of this prompt stands.</summary>
    public bool IsCalculatingScoreFinished { get; set; }

    /// <summary>The prompt on the screen; none while none is asked.</summary>
    public UIQuickTimeEventButton? Running { get => field.OrNull() is { IsAsking: true } asking ? asking : null; internal set; }

    public int CurrentQteTargetScore
    {
        get => _targets.GetValueOrDefault(CurrentQTEType);
        set => _targets[CurrentQTEType] = value;
    }

    public int CurrentQteCalculatingScore
    {
        get => _scores.GetValueOrDefault(CurrentQTEType);
        set
        {
            if (!IsCalculatingScoreFinished)
                _scores[CurrentQTEType] = value;
        }
    }

    public bool IsQTESuccess => CurrentQteTargetScore > 0 && CurrentQteCalculatingScore >= CurrentQteTargetScore;

    static UIPanelActivity? Panel => UIPanelManager.available ? UIPanelManager.instance.current.OrNull() : null;

    public int TotalQTEScore => _kept.Values.Sum(scores => scores.Sum());

    /// <summary>Seconds for which the result of a prompt stays.</summary>
    public static float DestroyInputDelayTime => (float)ConstantTable.Instance[ConstantsType.DestroyInputResultUI_Time];

    public override void Init(Intent it)
    {
        base.Init(it);
        if (it.Contains(STAGE_GROUP_DATA))
            (_stage, _tests) = (it.Get(STAGE_GROUP_DATA), []);
        InitBossBattleQteData(_stage?.IntroQTEID ?? 0);
    }

    /// <summary>Makes ready for a test. What the one before brought is kept.</summary>
    public void InitBossBattleQteData(int qteID)
    {
        if (qteID == 0)
            return;

        RestoreScore();
        IsCalculatingScoreFinished = false;
        if (_tests.Count == 0 && _stage != null)
            _tests = BossBattleTable.Instance.GetQteDataDictionaryByCurrentStage(_stage.ID, _stage.StageNumber) ?? [];
        if (_tests.GetValueOrDefault(qteID) is not { } test)
            return;

        CurrentQTEType = test.Type;
        _targets[test.Type] = test.TargetScore;
        _scores.TryAdd(test.Type, 0);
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
        eBossBattleQTEType.QteTypeB when _moments.GetValueOrDefault(index).OrNull() is { } known && known.transform.parent == Panel?.transform => known,
        eBossBattleQTEType.QteTypeB when CreateQTEButton(template) is { } made => _moments[index] = made,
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
        foreach (var button in _moments.Values)
            button.OrNull()?.sceneObject.Destroy();
        _moments.Clear();
    }

    public void ClearAllContainers()
    {
        _targets.Clear();
        _scores.Clear();
        _kept.Clear();
    }

    public override void OnReset()
    {
        (_stage, _tests) = (null, []);
        ClearAllContainers();
    }

    void RestoreScore()
    {
        foreach (var (type, score) in _scores.ToList())
        {
            if (score > 0)
                (_kept.TryGetValue(type, out var scores) ? scores : _kept[type] = []).Add(score);
            _scores[type] = 0;
        }
    }
}
