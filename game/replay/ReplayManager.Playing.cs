namespace Game.Replay;

public sealed partial class ReplayManager
{
    /// <summary>Seconds by which an event may come early.</summary>
    const float _epsilon = 0.1654f;

    /// <summary>Seconds before the blow of a mega punch at which the other has to dodge it.</summary>
    public const float hitBeginTime = 0.4f;

    ReplaySyncSystem _replaySystem = null!;
    readonly ReplayCommand _replayCommand = new();
    bool _updatePause;

    [Runtime] public ReplayVideo? currentReplay { get; private set; }

    /// <summary>Place of the event that comes next.</summary>
    [Runtime] public int currentFrame { get; set; }

    /// <summary>Place at which the mega punch under way ends; 0 for none.</summary>
    [Runtime] public int megapunchFrame { get; set; }

    /// <summary>The last bell was played.</summary>
    [Runtime] public bool isEndGame { get; set; }

    /// <summary>Whether the viewer's boxer won; none on a tape without an end.</summary>
    public bool? isWon => events.Find(e => e.ActionType == ACTION_TYPE.GAME_RESULT) is { } end
        ? end.ActionParam.StartsWith("Win", StringComparison.Ordinal) == GameManager.IsPlayer(GetCharacter(end.ActionPlayer)) : null;

    public GameType PreGameType => NewReplayManager.instance.PreGameType;

    public List<ReplayEvent> events => currentReplay?.ActionList ?? [];

    /// <summary>When the last event was due.</summary>
    public float currentFireTime => events.ElementAtOrDefault(currentFrame - 1)?.FireTime ?? 0;

    /// <summary>A scene of its own time plays, or the tape is held.</summary>
    bool updatePause => _updatePause || GameManager.Boxers().Any(boxer => boxer is { IsPlayingMegaPunch: true, superArmorSkill: not { active: true } });

    public float GetShowSpeed() => NewReplayManager.instance.GetShowSpeed();

    public float GetGameSpeed() => NewReplayManager.instance.GetGameSpeed();

    /// <summary>Whether a text is a tape and no newer record.</summary>
    public static bool IsTape(string text) => text.Contains("\"ACTIONS\"", StringComparison.Ordinal) && !text.Contains("\"RECORDS\"", StringComparison.Ordinal);

    /// <returns>Whether it can be played.</returns>
    public bool Take(string text)
    {
        try
        {
            return ReplayVideo.LoadReplayJson(text) is { } tape && tape.Validate() && SetReplay(tape);
        }
        catch (Exception e) when (e is JsonException or FormatException or InvalidCastException)
        {
            CrashReporter.Report($"Load Replay Data {e.Message}");
            return false;
        }
    }

    /// <summary>The viewer is always at the left, whoever recorded it.</summary>
    public bool SetReplay(ReplayVideo tape)
    {
        currentReplay = tape;
        var isOwn = AccountDataManager.UserData is not { } viewer || viewer.MemberIDX != tape.Player2?.MemberIdx;
        NewReplayManager.instance.SetTape(isOwn ? tape.Player1 : tape.Player2, isOwn ? tape.Player2 : tape.Player1);
        return true;
    }

    public void OnStartReplay()
    {
        currentFrame = 0;
        megapunchFrame = 0;
        _updatePause = false;
        isEndGame = false;
        currentVideoState = eVideoState.Replay;
        _replaySystem ??= sceneObject.GetOrAddComponent<ReplaySyncSystem>();
        OnReset();
    }

    public void OnEndReplay()
    {
        (currentVideoState, _updatePause) = (eVideoState.None, false);
        _replaySystem.OrNull()?.StopRoutines();
        NewReplayManager.instance.OnEndReplay();
    }

    public override void OnReset()
    {
        foreach (var boxer in GameManager.Boxers())
            boxer.OnReplayReset();
    }

    public void OnCallFunction(ReplayEvent? e) => _replayCommand.OnCallFunction(e);

    public static Character? GetCharacter(long memberIdx) => memberIdx == ReplayService.GetMemberIdx(true) ? GameManager.player : GameManager.enemy;

    // ---- moments at which the match and the tape meet ----

    public void OnSyncMegaPunch()
    {
        _updatePause = true;
        _replaySystem.OnSyncMegaPunch();
    }

    public void OnSyncMegaPunchEnd() => _replaySystem.OnSyncMegaPunchEnd();

    public void OnSyncDownEvent()
    {
        _updatePause = false;
        _replaySystem.OnSyncDownEvent();
    }

    /// <summary>Whoever gave up did not come back from his corner.</summary>
    public void OnSyncBreakTime()
    {
        _updatePause = false;
        _replaySystem.SyncGameEvent(events.Skip(currentFrame).Any(e => e.ActionType == ACTION_TYPE.BREAK_TIME_PASS) ? ACTION_TYPE.BREAK_TIME_PASS : ACTION_TYPE.GAME_RESULT);
    }

    public void OnSyncGameResult()
    {
        _updatePause = false;
        _replaySystem.SyncGameEvent(ACTION_TYPE.GAME_RESULT);
    }

    public void OnWakeUpEffect(bool isPlayer) => _replaySystem.OnWakeUpEffect(isPlayer);

    public void LetGo() => (_updatePause, megapunchFrame) = (false, 0);

    public void HitAttackEvade(Character hitter) => _replaySystem.HitAttackEvade(hitter);

    public void HitAttackResult(Character hitter) => _replaySystem.HitAttackResult(hitter, GameManager.GetOpponent(hitter)!);

    /// <summary>Blows of his mega punch wait for their time.</summary>
    public bool IsAttackResult(Character boxer) => _replaySystem.GetSyncEvents(boxer).Count > 0;

    /// <summary>What his mega punch ended with.</summary>
    public bool IsLastEventDown(Character boxer) => !IsAttackResult(boxer) && events.ElementAtOrDefault(megapunchFrame + 1) is { ActionType: ACTION_TYPE.DOWN };

    /// <summary>The mega punch applies it when it hits.</summary>
    public bool CheckEventException(ReplayEvent e, AttackResultType type) =>
        type == AttackResultType.MegaPunch || GetCharacter(e.ActionPlayer) is { } boxer && _replaySystem.GetSyncEvents(boxer).Contains(e);

    protected override void EachFrame()
    {
        if (!replaying || !GameManager.rounding && GameManager.downCount < 10 || events.ElementAtOrDefault(currentFrame) is not { } next)
            return;

        if (updatePause)
        {
            GameTime.ContorlRoundTime(currentFireTime);
            return;
        }
        if (next.FireTime > GameTime.totalRoundTime + _epsilon)
            return;

        // The end of a round plays all that lies before the next one.
        var place = currentFrame;
        OnCallFunction(next);
        if (currentFrame == place)
            currentFrame++;
    }
}
