namespace Game.Replay.Playback;

// NewReplayPlayer.Scenes.cs   the walk to the ring, and the way through a break

/// <summary>
/// Plays a record on the two boxers of the match. Nothing is computed again: events set what was, and between them the replay's own
/// systems carry it on. Events may hold the record until a clip or a scene is over.
/// </summary>
/// <param name="stage">The mode in which it plays. Leaving it ends all that is under way.</param>
public sealed partial class NewReplayPlayer(GameMode stage)
{
    /// <summary>No clip and no scene holds a record as long. What should have set it going again did not come.</summary>
    const float LongestPause = 8;

    /// <summary>Seconds within which the match's clock has not moved on.</summary>
    const float Standing = 0.1f;

    float _pausedFor;

    public Character player { get; } = GameManager.player!;
    public Character enemy { get; } = GameManager.enemy!;
    public Character[] characters => [player, enemy];

    /// <summary>Events run; not during the walk to the ring and while a break begins.</summary>
    public bool isPlaying { get; private set; }

    /// <summary>Pauses that are open.</summary>
    public int pauseCount { get; private set; }

    /// <summary>Scenes that run.</summary>
    public int playingSequenceCount { get; private set; }

    public bool isProcessing { get; private set; }

    /// <summary>Seconds until events run again.</summary>
    public float remainWaitTime { get; private set; }

    /// <summary>The event that comes next.</summary>
    public int eventIndex { get; private set; }

    /// <summary>All of it was shown.</summary>
    public bool isOver { get; private set; }

    /// <summary>How often nothing came to end a pause.</summary>
    public int vainPauses { get; private set; }

    /// <summary>Hits in a row, as the panel tells them.</summary>
    public int comboCount { get; set; }

    public NewReplayData? replayData { get; private set; }
    public List<NewReplayEvent> replayEvents { get; private set; } = [];
    public Dictionary<Character, NewReplayCharacterComponents> characterComponents { get; } = [];
    public NewReplayGroggyStateDangerous groggyStateDangerous { get; private set; } = new();

    public UIRoundPanel? roundPanel => field = field.OrNull() ?? (UIPanelManager.available ? UIPanelManager.instance.FindPanel(RoundSystem.UIPanelName) as UIRoundPanel : null);

    /// <summary>Writing opens a pause, or closes one.</summary>
    public bool paused
    {
        get => pauseCount >= 1 || remainWaitTime > 0;
        set => pauseCount += value ? 1 : -1;
    }

    /// <summary>Writing counts a scene that begins, or ends. One that gives way to another never tells its end.</summary>
    public bool isPlayingSequence
    {
        get => playingSequenceCount > 0 && SequenceManager.isPlaying;
        set => playingSequenceCount += value ? 1 : -1;
    }

    public void Init(NewReplayData? data)
    {
        replayData = data;
        foreach (var boxer in characters)
            boxer.FSM?.enabled = false;
        replayEvents = [.. (data?.records ?? []).Select(NewReplayEvent.Parse).OfType<NewReplayEvent>()];
        StartEventSynk();
        pauseCount = 0;
        playingSequenceCount = 0;
        eventIndex = 0;
        remainWaitTime = 0;
        _pausedFor = 0;
        isPlaying = isProcessing = isOver = false;

        characterComponents.Clear();
        foreach (var boxer in characters)
            characterComponents[boxer] = new(boxer);
        characterComponents[player].SetOpponentComponents(characterComponents[enemy]);
        characterComponents[enemy].SetOpponentComponents(characterComponents[player]);
        groggyStateDangerous = new();
        NewReplayTime.Init(Constants.instance.roundTime, Constants.instance.playTimePerRound);
    }

    public void SetPreloadData(PreloadData data) => replayEvents.ForEach(e => e.SetPreloadData(data));

    /// <summary>Each frame, unless the viewer holds it.</summary>
    public void UpdateRounding()
    {
        if (!isPlaying)
            return;

        if (remainWaitTime > 0)
        {
            remainWaitTime -= Clock.delta;

            // The rest of the last frame belongs to the clock. Until then nothing runs down.
            NewReplayTime.Update(Math.Max(0, -remainWaitTime));
            if (remainWaitTime <= 0)
            {
                remainWaitTime = 0;
                ProcessEvent();
            }
        }
        else
        {
            NewReplayTime.Update(pauseCount > 0 ? 0 : Clock.delta);
            ProcessEvent();
            GoOnAnyway();
        }

        foreach (var boxer in characters)
            characterComponents[boxer].UpdateComponents(paused, isPlayingSequence);
    }

    public void Pause() => paused = true;

    public void Resume()
    {
        paused = false;
        ProcessEvent();
    }

    public void WaitForSeconds(float seconds)
    {
        remainWaitTime += seconds;
        LeadOn(seconds);
    }

    /// <summary>Boxers walk on while the match's clock stands: in that time they go to where their record does, unless they are put somewhere before that.</summary>
    public void LeadOn(float seconds)
    {
        var next = replayEvents.FindIndex(eventIndex, e => e is NewReplayEventWander or NewReplayEventResetPosition or NewReplayEventRestorePositions or NewReplayEventBreakTimeStart);
        if (next >= 0 && replayEvents[next] is NewReplayEventWander { isCorner: false } walk && walk.fireTime - NewReplayTime.totalTime < Standing
            && RingPlaces.Read(walk.places) is [var own, var other, ..])
        {
            characterComponents[player].wanderSystem.GoTo(own, seconds);
            characterComponents[enemy].wanderSystem.GoTo(other, seconds);
        }
    }

    /// <summary>Plays what is due, until something holds it.</summary>
    public void ProcessEvent()
    {
        // An event that ends a pause leaves the rest to the walk that played it.
        if (isProcessing || !isPlaying || pauseCount >= 1)
            return;

        while (remainWaitTime <= 0 && pauseCount <= 0 && eventIndex < replayEvents.Count && replayEvents[eventIndex].fireTime <= NewReplayTime.totalTime)
        {
            isProcessing = true;
            replayEvents[eventIndex].Play(this);
            isProcessing = false;
            eventIndex++;
        }
    }

    /// <summary>Nothing follows. The picture stays until the viewer leaves.</summary>
    public void Finish()
    {
        Pause();
        isOver = true;
        roundPanel?.SwitchReplayUI(true);
    }

    public void StopReplay()
    {
        isPlaying = false;
        if (SequenceManager.available)
        {
            SequenceManager.instance.Stop();
            SequenceManager.RestoreBackground();
        }
        foreach (var boxer in characters)
        {
            characterComponents[boxer].StopReplay();
            boxer.FSM?.enabled = true;
            boxer.PlayDummyAnimation();
        }
        groggyStateDangerous.HideEffect();
    }

    /// <summary>What was written before the match's clock began still has the time of another clock.</summary>
    void StartEventSynk()
    {
        for (var i = replayEvents.FindIndex(e => e.fireTime == 0) - 1; i >= 0; i--)
            replayEvents[i].fireTime = 0;
    }

    void GoOnAnyway()
    {
        _pausedFor = pauseCount > 0 && !isOver ? _pausedFor + Clock.delta : 0;
        if (_pausedFor < LongestPause)
            return;

        Log.Warning($"The replay waits in vain at {NewReplayTime.totalTime}");
        vainPauses++;
        pauseCount = 0;
        ProcessEvent();
    }
}
