namespace Game.Features.Training.Stages;

/// <summary>What the task is, how far it is done, and at the end what it was good for.</summary>
public sealed class TrainingStageRoundPanel : UIPanelActivity
{
    int _curMissionCount, _completeMissionCount;

    public SceneObject _roundUI = null!, _resultUI = null!, _goRoundTime = null!;
    public UILabel _lblMission = null!, _lblCount = null!, _lblRoundTime = null!;
    public UILabelHelper _lblPhase = null!, _lblMissionCount = null!;
    public UIStamina _playerStamina = null!, _enemyStamina = null!;
    public ProgressBar _progress = null!;

    static TrainingStageMode? Stage => GameManager.GetGameMode<TrainingStageMode>();

    public override void OnEnter()
    {
        base.OnEnter();
        (_roundUI.active, _resultUI.active) = (true, false);
        ShowCount(0);
        if (Stage?.CurPhase is { } phase)
            RefreshMission(phase);
        if (GameManager.player.OrNull() is { } player)
            _playerStamina.SetTarget(player);

        // Against the clock it helps to see when the partner is out of breath.
        _enemyStamina.sceneObject.active = Stage is TrainingStagePlayMode2;
        if (GameManager.enemy.OrNull() is { } partner)
            _enemyStamina.SetTarget(partner);
    }

    public override void OnExit()
    {
        _playerStamina.ResetTarget();
        _enemyStamina.ResetTarget();
        base.OnExit();
    }

    /// <summary>The task begins, or begins anew.</summary>
    public void RefreshMission(TrainingStagePhaseData phase)
    {
        (_curMissionCount, _completeMissionCount) = (0, phase.MissionCompValueList.Count > 1 ? phase.MissionCompValueList[1] : phase.MissionCompValueList.FirstOrDefault());
        _lblMission.text = StringTable.Instance.Format(phase.MissionDescString, _completeMissionCount) ?? "";
        _lblPhase.DoRefresh([(Stage?.stageIndex ?? 0) + 1]);
        RefreshCount();
    }

    /// <summary>One more is done.</summary>
    public void UpdateAttackBeginMission()
    {
        if (_curMissionCount >= _completeMissionCount)
            return;

        _curMissionCount++;
        RefreshCount();
        Sounds.Play("UI_Reward_1");
        if (_curMissionCount == _completeMissionCount)
            Stage?.NextPhase();
    }

    /// <summary>The last seconds before a task; 0 for none.</summary>
    public void ShowCount(int seconds) => _lblCount.text = seconds > 0 ? $"{seconds}" : "";

    public void ShowTrainingResultPopup() => (_roundUI.active, _resultUI.active) = (false, true);

    public void OnClickLeave() => GameManager.OnBackButton();

    protected override void EachFrame()
    {
        var left = Stage?.LeftTime ?? float.PositiveInfinity;
        _goRoundTime.active = !float.IsInfinity(left);
        if (_goRoundTime.active)
            _lblRoundTime.text = $"{Math.Max(0, (int)Math.Ceiling(left)):00}";
    }

    void RefreshCount()
    {
        _lblMissionCount.DoRefresh([_curMissionCount, _completeMissionCount]);
        _progress.value = _curMissionCount / (float)Math.Max(1, _completeMissionCount);
    }
}
