namespace Game.Replay.Events;

/// <summary>A cut-scene. Its hitter is the main boxer, and its name tells whose boxer that is.</summary>
public abstract record NewReplaySequenceEvent(float fireTime, bool isHitterPlayer, string sequenceName) : NewReplayEvent(fireTime)
{
    public bool isHitterPlayer { get; set; } = isHitterPlayer;
    public string sequenceName { get; set; } = sequenceName;

    public override void SetPreloadData(PreloadData data) => data.AddSequence(sequenceName);

    public override void SwapPlayer()
    {
        isHitterPlayer = !isHitterPlayer;
        sequenceName = sequenceName.Contains("_PC", StringComparison.Ordinal) ? sequenceName.Replace("_PC", "_NPC", StringComparison.Ordinal)
            : sequenceName.Replace("_NPC", "_PC", StringComparison.Ordinal);
    }
}

/// <summary>A cut-scene starts.</summary>
/// <param name="resume">What waits goes on when it is over.</param>
public sealed record NewReplayEventPlaySequence(float fireTime, bool isHitterPlayer, string sequenceName, bool resume)
    : NewReplaySequenceEvent(fireTime, isHitterPlayer, sequenceName)
{
    public bool resume { get; set; } = resume;

    public override bool NeedReplace(NewReplayEvent prev) =>
        IsSameMoment(prev) && prev is NewReplayEventPlaySequence other && other.isHitterPlayer == isHitterPlayer && other.sequenceName == sequenceName;
}

/// <summary>A scene of the break.</summary>
public sealed record NewReplayEventPlayBreakTimeSequence(float fireTime, bool isHitterPlayer, string sequenceName)
    : NewReplaySequenceEvent(fireTime, isHitterPlayer, sequenceName);

/// <summary>The player struggles to get up. The side is not stored: a record that is read again speaks of the player.</summary>
public sealed record NewReplayEventOnPlayerDownRecovery(float fireTime, string downAnimName) : NewReplayEvent(fireTime)
{
    public bool isPlayer { get; set; } = true;

    public override void SwapPlayer() => isPlayer = !isPlayer;

    public override void SetPreloadData(PreloadData data) => data.AddSequence(isPlayer ? "DownRecovery_PC_Sample" : "DownRecovery_NPC_Sample");
}
