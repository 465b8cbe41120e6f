namespace Game.App;

/// <summary>Holding a match: by the player, for a scene between the punches, and by letting the computer play.</summary>
public partial class GameManager
{
    const string AutoModeKey = "UseAutoMode";

    /// <summary>Seconds until the match goes on, so that the player is ready.</summary>
    const float ResumeSeconds = 2;

    const float ResumeDim = 0.47f;

    static double? pauseStartTime;

    static Routine? _resuming;

    /// <summary>Whole seconds spent in pauses of this match.</summary>
    public static int PAUSED_TIME { get; set; }

    public static int RemainPauseCount { get; set; }

    /// <summary>Pauses of one match; below 0 there is no limit.</summary>
    public static int RemainPauseCountMax => (int)ConstantTable.Instance[ConstantsType.MaxPauseValue];

    /// <summary>
    /// Until the first punch of a round a pause costs nothing: it may have been an Escape that came too late to skip what was shown before.
    /// </summary>
    public static bool isPauseFree => Punches.attackHistory.Count <= _punchesBefore;

    /// <summary>The player's own choice, which outlives the program.</summary>
    public static bool useAutoMode
    {
        get => _useAutoMode ??= CommonUtil.GetInt(AutoModeKey, 1) != 0;
        set
        {
            _useAutoMode = value;
            CommonUtil.SetInt(AutoModeKey, value ? 1 : 0);
        }
    }

    static bool? _useAutoMode;

    public static void Pause()
    {
        StopResuming();
        if (paused)
            return;

        if (SequenceManager.available)
            SequenceManager.instance.Pause();
        pauseStartTime = Clock.realTime;
        SetTimeScale(0);
        SetPaused(true);
    }

    /// <summary>In a round after a short count, else at once.</summary>
    public static void Resume() => Resume(rounding);

    public static void Resume(bool dealyFlag)
    {
        if (!paused)
            return;

        StopResuming();
        if (dealyFlag)
            _resuming = instance.StartRoutine(ResumeSoon());
        else
            ForceResume();
    }

    public static void ForceResume()
    {
        PAUSED_TIME += (int)(Clock.realTime - pauseStartTime ?? 0);
        pauseStartTime = null;
        if (SequenceManager.available)
            SequenceManager.instance.Resume();
        ResetTimeScale();
        SetPaused(false);
        if (IsPauseLimitedFightMode())
            enemy.OrNull()?.StrikeAnew();
    }

    /// <summary>Whether the match can't be paused now. Tells the player why.</summary>
    public static bool CheckShowCanNotPauseToast()
    {
        if (fightMode == null)
            return false;

        if (IsPauseLimitedFightMode())
        {
            if (CheckRoundState(RoundState.RoundEnd))
                return false;
            if (RemainPauseCountMax >= 0 && RemainPauseCount <= 0 && !isPauseFree)
                return Refuse("FeedbackToast_PauseNot_Over_LimitCount");
        }

        return IsEnemyPunching && Refuse("FeedbackToast_PasueNotNow");
    }

    public static bool IsPauseLimitedFightMode() => fightMode is { pauses: PauseRule.Limited };

    /// <summary>Lets the computer play, or the player again, for this run of the program.</summary>
    public static void SetAutoMode(bool enable)
    {
        _useAutoMode = enable;
        fightMode?.OnAutoModeChange();
        BoxerHud.Tell(hud => hud.OnAutoModeChange());
    }

    public static void ToggleAutoMode() => fightMode?.ToggleAutoMode();

    public static bool CanAutoMode() => fightMode?.CanAutoMode() ?? false;

    public static void PauseBoxers()
    {
        foreach (var boxer in Boxers())
            boxer.Pause();
        BoxerRecords.Add(NewReplayEventType.PauseBoxers);
    }

    public static void ResumeBoxers()
    {
        foreach (var boxer in Boxers())
            boxer.Resume();
        BoxerRecords.Add(NewReplayEventType.ResumeBoxers);
    }

    static bool Refuse(string text)
    {
        if (UIManager.available)
            text.ShowToast();
        return true;
    }

    static void SetPaused(bool on)
    {
        paused = on;
        roundSystem?.paused = on;
    }

    /// <summary>Counts in real time, since game time stands.</summary>
    static IEnumerator ResumeSoon()
    {
        UIWaitResponse.instance?.Dimmed(true, ResumeDim);
        UIPopupManager.instance.ShowBackground(true);
        try
        {
            // Some screens never tell who looks at them.
            var wasHere = Backend.input.isFocused;
            var end = Clock.realTime + ResumeSeconds;
            for (var (shown, left) = (0, 0); (left = (int)Math.Ceiling(end - Clock.realTime)) > 0; shown = left)
            {
                if (left != shown)
                    BoxerHud.Tell(hud => hud.ShowRoundEffect($"ResumeCount_{left}"));
                // Whoever turned to another window meanwhile gets the whole time when he is back.
                if (wasHere && !Backend.input.isFocused)
                    end = Clock.realTime + ResumeSeconds;
                yield return null;
            }
        }
        finally
        {
            UIPopupManager.instance.ShowBackground(false);
            UIWaitResponse.instance?.Dimmed(false, ResumeDim);
        }

        _resuming = null;
        ForceResume();
    }

    /// <summary>Whoever pauses again while the match is about to go on stays in the pause.</summary>
    static void StopResuming()
    {
        if (_resuming != null)
            instance.StopRoutine(_resuming);
        _resuming = null;
    }
}
