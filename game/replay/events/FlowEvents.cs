namespace Game.Replay.Events;

/// <summary>Nothing happens for some seconds.</summary>
public sealed record NewReplayEventWaitForSeconds(float fireTime, float seconds) : NewReplayBarrier(fireTime);

/// <summary>A round is prepared.</summary>
public sealed record NewReplayEventPlayerReady(float fireTime) : NewReplayMoment(fireTime);

/// <summary>The round is over.</summary>
public sealed record NewReplayEventBreakTimeStart(float fireTime) : NewReplayBarrier(fireTime);

/// <summary>Waits until something sets it going again.</summary>
public sealed record NewReplayEventPause(float fireTime) : NewReplayBarrier(fireTime);

/// <summary>Which round it is.</summary>
public sealed record NewReplayEventSetCurrentRoundNumber(float fireTime, int roundNumber) : NewReplayEvent(fireTime);

/// <summary>The clocks meet.</summary>
public sealed record NewReplayEventSyncTime(float fireTime) : NewReplayEvent(fireTime);

/// <summary>The end.</summary>
public sealed record NewReplayEventReplayEnd(float fireTime) : NewReplayBarrier(fireTime);

/// <summary>Rounds without an end.</summary>
public sealed record NewReplayEventIsInfiniteTime(float fireTime, [Word] bool _isInfiniteTime) : NewReplayMoment(fireTime);
