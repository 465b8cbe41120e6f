namespace Game.Replay.Events;

/// <summary>Nothing happens for some seconds.</summary>
public sealed record NewReplayEventWaitForSeconds(float fireTime, float seconds) : NewReplayBarrier(fireTime)
{
    public override void Play(NewReplayPlayer replayPlayer) => replayPlayer.WaitForSeconds(seconds - (NewReplayTime.totalTime - fireTime));
}

/// <summary>A round is prepared.</summary>
public sealed record NewReplayEventPlayerReady(float fireTime) : NewReplayMoment(fireTime)
{
    public override void Play(NewReplayPlayer replayPlayer)
    {
        GameManager.breakTimeSystem?.GetUp();
        BoxerHud.Open();
        foreach (var boxer in replayPlayer.characters)
            boxer.Idle();
        GameManager.ResetPosition();
    }
}

/// <summary>The round is over.</summary>
public sealed record NewReplayEventBreakTimeStart(float fireTime) : NewReplayBarrier(fireTime)
{
    public override void Play(NewReplayPlayer replayPlayer)
    {
        NewReplayTime.SyncTime(fireTime);
        NewReplayTime.ResetRound();
        replayPlayer.BreakTimeStart();
    }
}

/// <summary>Waits until something sets it going again.</summary>
public sealed record NewReplayEventPause(float fireTime) : NewReplayBarrier(fireTime)
{
    public override void Play(NewReplayPlayer replayPlayer) => replayPlayer.Pause();
}

/// <summary>Which round it is.</summary>
public sealed record NewReplayEventSetCurrentRoundNumber(float fireTime, int roundNumber) : NewReplayEvent(fireTime)
{
    public override void Play(NewReplayPlayer replayPlayer) => replayPlayer.roundPanel?.currentRoundNumber = roundNumber;
}

/// <summary>The clocks meet.</summary>
public sealed record NewReplayEventSyncTime(float fireTime) : NewReplayEvent(fireTime)
{
    public override void Play(NewReplayPlayer replayPlayer) => NewReplayTime.SyncTime(fireTime);
}

/// <summary>The end.</summary>
public sealed record NewReplayEventReplayEnd(float fireTime) : NewReplayBarrier(fireTime)
{
    public override void Play(NewReplayPlayer replayPlayer) => replayPlayer.Finish();
}

/// <summary>Rounds without an end.</summary>
public sealed record NewReplayEventIsInfiniteTime(float fireTime, [Word] bool _isInfiniteTime) : NewReplayMoment(fireTime)
{
    public override void Play(NewReplayPlayer replayPlayer) => GameTime._InfiniteTime = _isInfiniteTime;
}
