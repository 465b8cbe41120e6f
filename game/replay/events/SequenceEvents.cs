namespace Game.Replay.Events;

/// <summary>A cut-scene. Its hitter is the main boxer, and its name tells whose boxer that is.</summary>
public abstract record NewReplaySequenceEvent(float fireTime, bool isHitterPlayer, string sequenceName) : NewReplayEvent(fireTime)
{
    public bool isHitterPlayer { get; set; } = isHitterPlayer;
    public string sequenceName { get; set; } = sequenceName;

    public override void SetPreloadData(PreloadData data) => data.AddSequence(sequenceName);

    public override void SwapPlayer() => (isHitterPlayer, sequenceName) = (!isHitterPlayer, SwapCorner(sequenceName));

    /// <summary>The same scene for the other corner.</summary>
    public static string SwapCorner(string sequenceName) => sequenceName.Contains("_PC", StringComparison.Ordinal)
        ? sequenceName.Replace("_PC", "_NPC", StringComparison.Ordinal)
        : sequenceName.Replace("_NPC", "_PC", StringComparison.Ordinal);

    protected Character HitterOf(NewReplayPlayer replayPlayer) => isHitterPlayer ? replayPlayer.player : replayPlayer.enemy;
}

/// <summary>A cut-scene starts.</summary>
/// <param name="resume">What waits goes on when it is over.</param>
public sealed record NewReplayEventPlaySequence(float fireTime, bool isHitterPlayer, string sequenceName, bool resume)
    : NewReplaySequenceEvent(fireTime, isHitterPlayer, sequenceName)
{
    /// <summary>Scenes of a match that is decided: the last blow once more, and the winner.</summary>
    const string Again = "Again_", Victory = "Victory";

    public bool resume { get; set; } = resume;

    public override void Play(NewReplayPlayer replayPlayer)
    {
        if (resume)
            NewReplayTime.SyncTime(fireTime);

        var isVictory = sequenceName.StartsWith(Victory, StringComparison.Ordinal);
        if (isVictory)
            InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnReplayCheer(IsGreat: true));
        if (isVictory || sequenceName.StartsWith(Again, StringComparison.Ordinal))
            replayPlayer.roundPanel?.OnMatchDecided();
        replayPlayer.isPlayingSequence = true;
        if (SequenceManager.instance.PlayRecorded(sequenceName, HitterOf(replayPlayer), NewReplayTime.totalTime - fireTime, OnEnd))
            return;
        OnEnd();

        void OnEnd()
        {
            replayPlayer.isPlayingSequence = false;
            if (resume)
                replayPlayer.Resume();
        }
    }

    public override bool NeedReplace(NewReplayEvent prev) =>
        IsSameMoment(prev) && prev is NewReplayEventPlaySequence other && other.isHitterPlayer == isHitterPlayer && other.sequenceName == sequenceName;
}

/// <summary>A scene of the break.</summary>
public sealed record NewReplayEventPlayBreakTimeSequence(float fireTime, bool isHitterPlayer, string sequenceName)
    : NewReplaySequenceEvent(fireTime, isHitterPlayer, sequenceName)
{
    public override void Play(NewReplayPlayer replayPlayer)
    {
        NewReplayTime.SyncTime(fireTime);
        var corner = replayPlayer.roundPanel?._BreakTimeObject;
        corner?.ShowRecorded(isHitterPlayer, SequenceManager.GetBreakTimeChoice(sequenceName));
        if (!SequenceManager.instance.PlayRecorded(sequenceName, HitterOf(replayPlayer), 0, OnEnd))
            OnEnd();

        void OnEnd()
        {
            corner?.Hide();
            replayPlayer.Resume();
        }
    }
}

/// <summary>Somebody struggles to get up. The side is not stored, so it is whoever lies there.</summary>
public sealed record NewReplayEventOnPlayerDownRecovery(float fireTime, string downAnimName) : NewReplayEvent(fireTime)
{
    public bool isPlayer { get; set; } = true;

    public override void SwapPlayer() => isPlayer = !isPlayer;

    public override void Play(NewReplayPlayer replayPlayer)
    {
        if (Array.Find(replayPlayer.characters, boxer => boxer.isDown) is { } fallen)
            replayPlayer.characterComponents[fallen].downRecoverySystem.Hold(downAnimName);
    }

    public override void SetPreloadData(PreloadData data) => data.AddSequence(isPlayer ? "DownRecovery_PC_Sample" : "DownRecovery_NPC_Sample");
}
