using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Features.Training.Stages;

/// <summary>What the task is, how far it is done, and at the end what it was good for.</summary>
public sealed class TrainingStageRoundPanel : UISkillTraining, IBuffHud
{
    const float ToastSeconds = 2;

    readonly InGameEars _ears = new();
    BuffIcons _buffs = null!;
    int _curMissionCount, _completeMissionCount;
    bool _mayEvade = true;

    public SceneObject _roundUI = null!, _resultUI = null!, _rewardHint = null!, _goRoundTime = null!;
    public UILabel _lblMission = null!, _lblCount = null!, _lblRoundTime = null!;
    public UILabelHelper _lblPhase = null!, _lblMissionCount = null!;
    public UIStamina _playerStamina = null!, _enemyStamina = null!;
    public ProgressBar _progress = null!;

    /// <summary>The player's buffs, and those of his partner.</summary>
    public UIGrid[] _buffGrids = [];

    // Bars across what this task forbids.
    public SceneObject _leftEvadeButtonDisable = null!, _rightEvadeButtonDisable = null!, _leftGuardButtonDisable = null!;

    /// <summary>A confused boxer dodges to the other side, some buffs forbid it, and they show it.</summary>
    public UISprite _leftEvadeIcon = null!, _rightEvadeIcon = null!;
    public UICustomButton _exitButton = null!;

    /// <summary>Lies over the buttons while it is counted, and between two tasks.</summary>
    public SceneObject _goBlockTouch = null!;

    /// <summary>Each touch brings the player out of his partner's clinch sooner.</summary>
    public UICustomButton _recoveryTouchButton = null!;

    public UISystemMessage _toast = null!;

    static TrainingStageMode? Stage => GameManager.GetGameMode<TrainingStageMode>();

    protected override void Created()
    {
        base.Created();
        _buffs = new(isPlayer => _buffGrids[isPlayer ? 0 : 1]);
    }

    public override void OnEnter()
    {
        base.OnEnter();
        (_roundUI.active, _resultUI.active) = (true, false);
        ExitButtonState(true);

        // Until the boxers are there and the coach speaks.
        BlockTouchActive(true);
        ShowCount(0);
        if (Stage?._curStagePhase is { } phase)
            RefreshMission(phase);
        if (GameManager.player.OrNull() is { } player)
            _playerStamina.SetTarget(player);

        // Against the clock it helps to see when the partner is out of breath.
        _enemyStamina.sceneObject.active = Stage is TrainingStagePlayMode2;
        if (GameManager.enemy.OrNull() is { } partner)
            _enemyStamina.SetTarget(partner);
        _ears.On<eInGameEvent.OnEnableConfusion>(_ => ShowSides());
        _ears.On<eInGameEvent.OnDisableConfusion>(_ => ShowSides());
        _ears.On<eInGameEvent.OnEnableWeaving>(_ => ShowSides());
        _ears.On<eInGameEvent.OnDisableWeaving>(_ => ShowSides());
        _ears.On<eInGameEvent.OnBuffChange>(_ => ShowSides());
        ShowSides();
        _ears.On<eInGameEvent.OnClinchSuccess>(_ => ShowClinch());
        _ears.On<eInGameEvent.OnClinchEnd>(_ => ShowClinch());
        ShowClinch();
    }

    public override void OnExit()
    {
        _ears.Clear();
        _buffs.Clear(true);
        _buffs.Clear(false);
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

    /// <param name="isPaid">A reward waits for whoever has finished it for the first time.</param>
    public void ShowTrainingResultPopup(bool isPaid) => (_roundUI.active, _resultUI.active, _rewardHint.active) = (false, true, isPaid);

    public void BlockTouchActive(bool isBlocked) => _goBlockTouch.active = isBlocked;

    public void ExitButtonState(bool isEnabled) => _exitButton.isEnabled = isEnabled;

    /// <summary>Whether the task lets the player evade.</summary>
    public void UpdateEvadeButtonActive(bool isAllowed)
    {
        _mayEvade = isAllowed;
        ShowSides();
    }

    /// <summary>Whether it lets him guard.</summary>
    public void UpdateGuardButtonActive(bool isAllowed) => _leftGuardButtonDisable.active = !isAllowed;

    /// <summary>The player tried what the task forbids, or did it too early.</summary>
    public void ShowAdvice(string textId) => _toast.Write(new(StringTable.Instance.GetItem(textId), ToastSeconds, 1));

    /// <summary>What the buffs of both do. The lesson waits meanwhile.</summary>
    public void OnClickBuffInfoButton()
    {
        if (Stage is not { } stage)
            return;

        stage.OnPauseTrainingMode();
        UIPopupUtil.ShowPopup(UIBuffInfoPopup.POPUP_NAME, new()
        {
            { UIBuffInfoPopup.PLAYER_BUFF_LIST, RowsOf(_buffs.playerBuffList) }, { UIBuffInfoPopup.EMEMY_BUFF_LIST, RowsOf(_buffs.enemyBuffList) },
            { UIBuffInfoPopup.CLOSE_CALLBACK, (OnClickAction)stage.OnResumeTrainingMode },
        });
    }

    public void OnRecoveryTouchClick() => InputManager.OnEvadeButtonPressed(true);

    public void OnClickLeave() => GameManager.OnBackButton();

    public void OnAddBuff(BuffObject buff) => _buffs.OnAddBuff(buff);

    public void OnRemoveBuff(BuffObject? buff) => _buffs.OnRemoveBuff(buff);

    protected override void EachFrame()
    {
        var left = Stage?.LeftTime ?? float.PositiveInfinity;
        _goRoundTime.active = !float.IsInfinity(left);
        if (_goRoundTime.active)
            _lblRoundTime.text = $"{Math.Max(0, (int)Math.Ceiling(left)):00}";
    }

    static List<BuffItemData> RowsOf(List<UIBuffItem> icons) => [.. icons.Select(icon => icon.baseBuff?.buffItemData).OfType<BuffItemData>()];

    /// <summary>Where a dodge leads, and whether there is one.</summary>
    void ShowSides()
    {
        // Buffs that begin right now count as well.
        var buffs = GameManager.player.OrNull()?.GetActivatedBuffList() ?? [];
        (_leftEvadeIcon.flip, _rightEvadeIcon.flip) = buffs.Exists(buff => buff.MainAbilityType == DEBUFF_CONFUSION) ? (Flip.Horizontally, Flip.None) : (Flip.None, Flip.Horizontally);
        var isForbidden = !_mayEvade || buffs.Exists(buff => buff.MainAbilityType is DEBUFF_DENY_WEAVING_CONTROL or MEGAPUNCH_WEAVING_BLOCK);
        UIRoundPanel.Forbid(_leftEvadeIcon, _leftEvadeButtonDisable, isForbidden);
        UIRoundPanel.Forbid(_rightEvadeIcon, _rightEvadeButtonDisable, isForbidden);
    }

    /// <summary>Only who is held has to break free.</summary>
    void ShowClinch()
    {
        var isHeld = GameManager.player.OrNull()?.IsShowClinchUI() == true;
        if (_recoveryTouchButton.sceneObject.active == isHeld)
            return;

        _recoveryTouchButton.sceneObject.active = isHeld;
        if (isHeld)
            _toast.Write(new(StringTable.Instance.GetItem("InGameRound_HeartButtonUseGuide_ForClinch"), float.MaxValue, 1));
        else
            _toast.Erase();
    }

    void RefreshCount()
    {
        _lblMissionCount.DoRefresh([_curMissionCount, _completeMissionCount]);
        _progress.value = _curMissionCount / (float)Math.Max(1, _completeMissionCount);
    }
}
