namespace Game.Match.Hud;

/// <summary>What stands in place of the fighter's buttons while a recorded match plays.</summary>
public partial class UIRoundPanel
{
    /// <summary>Speed, pause, side, picture, report and the way out.</summary>
    public SceneObject _replayObject = null!;
    public UICustomButton _gameSpeedButton = null!;
    public UILabelHelper _gameSpeedLabel = null!;

    /// <summary>Two looks of the button that holds the record.</summary>
    public SceneObject _holdIcon = null!, _goOnIcon = null!;

    /// <summary>Nothing but a way back from the plain picture.</summary>
    public SceneObject captureUI = null!;

    /// <summary>What to do after the last bell.</summary>
    public SceneObject _exitReplayUIObject = null!;
    public UILabel _exitResult = null!;
    public UICustomButton _exitRevenge = null!, _exitNext = null!;

    /// <summary>Over a boxer who paid to get up.</summary>
    public SceneObject _roundToolTip = null!;
    public UISprite _tooltipMoneySprite = null!, _tooltipDrinkSprite = null!;

    static NewReplayMode? Replay => GameManager.GetGameMode<NewReplayMode>();

    static bool isReplay => Replay != null || GameManager.CheckGameMode(GameType.ReplayFightMode);

    /// <summary>Nobody fights here: what the viewer can do takes the place of the buttons.</summary>
    public void ApplyInGameReplayUI()
    {
        _replayObject.active = isReplay && !NewReplayManager.isCaptureMode;
        captureUI.active = NewReplayManager.isCaptureMode;
        ShowRoundButton(false);
        autoMode.show = false;
        punchGuide.sceneObject.active = false;
        (_PlayerUI.stamina.sceneObject.active, _EnemyUI.stamina.sceneObject.active) = (!isReplay, !isReplay);
        UpdateGameSpeedLabel();
    }

    /// <summary>The trail of lost health starts anew.</summary>
    public void ResetSliderDamage()
    {
        _PlayerUI.ResetTrails(Player);
        _EnemyUI.ResetTrails(Enemy);
    }

    public void UpdateGameSpeedLabel()
    {
        if (isReplay)
            _gameSpeedLabel.DoRefresh([(Replay != null ? NewReplayManager.instance.GetShowSpeed() : ReplayManager.instance.GetShowSpeed()).ToString("0.#", CultureInfo.InvariantCulture)]);
    }

    public void OnGameSpeedClick()
    {
        GameManager.curGameMode?.SetGameSpeedBoost(GameManager.isNewReplayPlaying);
        UpdateGameSpeedLabel();
    }

    /// <summary>Holds the record, or lets it go on.</summary>
    public void OnHoldClick()
    {
        if (Replay is { } replay)
        {
            if (replay.paused)
                replay.Resume();
            else
                replay.Pause();
        }
        else if (GameManager.paused)
            GameManager.ForceResume();
        else
            GameManager.Pause();
    }

    /// <summary>Over the shoulder of the other boxer.</summary>
    public void OnSideClick()
    {
        if (GameCamera.available)
            GameCamera.instance.ChangeSide();
    }

    public void OnCaptureClick() => Capture(true);

    public void OnCaptureClear() => Capture(false);

    public void OnReReplayClick()
    {
        SwitchReplayUI(false);
        if (Replay is { } replay)
            replay.Restart();
        else
            GameManager.GetGameMode<ReplayFightMode>()?.Restart();
    }

    public void OnReportClick()
    {
        if (Replay is { } replay)
            replay.Pause();
        else
            GameManager.Pause();
        NewReplayManager.instance.CheckCrackUserReport();
    }

    public void OnExitReplay() => GameManager.OnBackButton();

    /// <summary>Whoever saw how he lost may want to pay it back.</summary>
    public void OnRevengeClick()
    {
        if (NewReplayManager.instance._currentLogItem is { } match)
            RevengeMatchManager.instance.OnRevengeMatch(match, NewReplayManager.instance.ForgetWay);
    }

    /// <summary>Or to do better at once.</summary>
    public void OnNextMatchClick()
    {
        NewReplayManager.instance.ForgetWay();
        GameManager.Goto(GameSceneType.LeaguePlayerSearch);
    }

    /// <summary>After the last bell the panel makes room for what comes next.</summary>
    public void SwitchReplayUI(bool isReplayEnd)
    {
        OnCaptureClear();
        _exitReplayUIObject.active = isReplayEnd;
        IsShowUI = !isReplayEnd;
        _replayObject.active = !isReplayEnd && isReplay;
        if (!isReplayEnd)
            return;

        var match = NewReplayManager.instance._currentLogItem;
        var hasWon = match?.WIN ?? (Player is { isDown: false } winner && (Enemy is not { isDown: false } other || FightMode.HasMoreLeft(winner, other)));
        if (Player?.characterData?.Owner is { } own && AccountDataManager.UserData?.IsMyself(own.MemberIDX) != true)
            _exitResult.SetTextWithId("Scene_Replay_End_Winner", (hasWon ? Player : Enemy)?.characterData?.Owner?.Name);
        else
            _exitResult.SetTextWithId(hasWon ? "Scene_Replay_End_Won" : "Scene_Replay_End_Lost");
        _exitRevenge.sceneObject.active = match is { MATCH_TYPE: eMatchType.DEFEND_MATCH, WIN: false, CanRevenge: true } && match.ProtectedUntil <= CommonUtil.UTCNow;
        _exitNext.sceneObject.active = match != null && !_exitRevenge.sceneObject.active;
    }

    public void ShowToolTip(bool isPlayer)
    {
        if (!GameManager.isReplayMatch)
            return;
        var isClan = ReplayManager.instance.PreGameType == GameType.ClanExhibitionMode;
        (_tooltipDrinkSprite.sceneObject.active, _tooltipMoneySprite.sceneObject.active) = (isClan, !isClan);
        _roundToolTip.transform.position = (isPlayer ? DP_1P : DP_2P).position;
        _roundToolTip.active = true;
    }

    public void HideToolTip() => _roundToolTip.active = false;

    /// <summary>Whoever left a record out of the plain picture finds all of the panel again in his next match.</summary>
    void Capture(bool isOn)
    {
        NewReplayManager.isCaptureMode = isOn;
        IsShowUI = !isOn;
        (captureUI.active, _replayObject.active) = (isOn, !isOn && isReplay);
    }

    /// <summary>A report holds the record too, and lets it go on.</summary>
    void ShowHold()
    {
        var isHeld = Replay?.paused ?? GameManager.paused;
        (_holdIcon.active, _goOnIcon.active) = (!isHeld, isHeld);
    }
}
