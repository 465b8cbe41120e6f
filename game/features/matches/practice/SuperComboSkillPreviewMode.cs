namespace Game.Features.Matches.Practice;

/// <summary>The player tries the super combo of a chip on a dark figure that takes it all. Nobody is hurt, and no bell rings.</summary>
[Mode(GameType.SuperComboSkillPreviewMode)]
public class SuperComboSkillPreviewMode : TrainingMode
{
    MatchType _prevMatchType = MatchType.ANY;
    int _boxer;

    /// <summary>All that happens here, a lesson too: who leaves in the middle ends it.</summary>
    Routine? _course;

    public SuperComboSkillPreviewMode() : this(GameType.SuperComboSkillPreviewMode)
    {
    }

    protected SuperComboSkillPreviewMode(GameType type) : base(type)
    {
    }

    /// <summary>The combo that is tried.</summary>
    [Runtime] public SuperComboSkillData? combo { get; protected set; }

    [Runtime] public int level { get; private set; } = 1;

    public override bool isShowEnemy => true;

    public override bool isCheckTutorial => false;

    public override bool showToastOnEnterMode => false;

    public override void OnEnterMode()
    {
        _boxer = GameManager.player.OrNull()?.characterData?.ID ?? 0;
        base.OnEnterMode();
        if (GameManager.GetContext()?.Get(BioGearManager.BIOGEAR_DATA_STRING) is { } shown)
            (combo, level) = (SuperComboSkillTable.Instance.Get(shown.SuperComboSkill_ID), Math.Max(1, GameManager.GetContext()!.Get(BioGearManager.BIOGEAR_LEVEL_STRING)));
        _prevMatchType = GameManager.matchType;
        GameManager.match = null;
        GameManager.SetMatchType(MatchType.TUTORIAL);
        (GameTime._InfiniteTime, trainingStageRoundPause) = (true, true);
        GameManager.roundSystem?.Reset();
        if (GameManager.enemy.OrNull() is { } figure)
        {
            if (AiManager.available)
                AiManager.instance.DisableAgent(figure);
            new CharacterApplyDataBuilder().SetSilhouette(true).Build(figure);
            figure.skillSystem?.RemoveAll();
            figure.ApplyStance();
        }

        AttachListeners();
    }

    public override void OnLeaveMode()
    {
        DettachListeners();
        StopRoutine(_course);
        (GameTime._InfiniteTime, trainingStageRoundPause) = (false, false);
        GameManager.QuitGame();
        GameManager.SetMatchType(_prevMatchType);
        // He also takes the lesson, and goes on after it.
        if (GameManager.curGameMode is not SuperComboSkillPreviewMode)
            AccountDataManager.InitViewCharacter();
        base.OnLeaveMode();
    }

    void AttachListeners()
    {
        foreach (var boxer in GameManager.Boxers())
            boxer.onAttackResult += Punches.ProcTutorialAttackResult;
        GameManager.onSceneChanged += OnSceneChanged;
        GameManager.onSceneChangeEnd += OnSceneChangeEnd;
    }

    void DettachListeners()
    {
        foreach (var boxer in GameManager.Boxers())
            boxer.onAttackResult -= Punches.ProcTutorialAttackResult;
        GameManager.onSceneChanged -= OnSceneChanged;
        GameManager.onSceneChangeEnd -= OnSceneChangeEnd;
    }

    /// <summary>Whoever was looked at tries his chip: the screen before has left his place to the leader.</summary>
    void OnSceneChanged(GameSceneData scene)
    {
        GameManager.onSceneChanged -= OnSceneChanged;
        AccountDataManager.InitViewCharacter(_boxer);
    }

    void OnSceneChangeEnd(GameSceneData scene)
    {
        GameManager.onSceneChangeEnd -= OnSceneChangeEnd;
        _course = StartRoutine(Open());
    }

    IEnumerator Open()
    {
        if (combo == null || GameManager.player is not { SuperComboSystem: { } system } player)
            yield break;

        Equip(player);
        yield return LoadBoxers();

        GameManager.TutorialReady();
        GameManager.ResetCharacter();
        GameManager.ResetPosition();
        trainingStageRoundPause = false;
        yield return Practise(player, system);
    }

    protected virtual void Equip(Character player)
    {
        player.SuperComboSystem!.SetSuperComboSkillData(combo, level);
        player.SuperComboSystem.RestsBriefly = true;
    }

    /// <summary>From here on the player does what he likes.</summary>
    protected virtual IEnumerator Practise(Character player, SuperComboSystem system)
    {
        yield break;
    }
}
