namespace Game.Replay.Events;

/// <summary>A clip of a boxer's state machine starts.</summary>
public sealed record NewReplayEventPlayAnimation(
    float fireTime, bool isPlayer, string animName, float animSpeed, float blendTime, bool resume) : NewReplayBoxerEvent(fireTime, isPlayer)
{
    public override void SetPreloadData(PreloadData data) => data.AddAnimation(animName);
}

/// <summary>A clip gets another speed.</summary>
public sealed record NewReplayEventResetAnimationSpeed(
    float fireTime, bool isPlayer, string animName, float animSpeed) : NewReplayBoxerEvent(fireTime, isPlayer);

/// <summary>The scene gets its background back.</summary>
public sealed record NewReplayEventRestoreBackground(float fireTime) : NewReplayEvent(fireTime);

/// <summary>The cut-scenes of one layer end.</summary>
public sealed record NewReplayEventStopSequenceLayer(float fireTime, string layer) : NewReplayEvent(fireTime)
{
    public override bool NeedReplace(NewReplayEvent prev) => IsSameMoment(prev) && prev is NewReplayEventStopSequenceLayer other && other.layer == layer;
}

/// <summary>Where a boxer's clip stands.</summary>
public sealed record NewReplayEventSyncAnimation(float fireTime, bool isPlayer, float animTime) : NewReplayBoxerState(fireTime, isPlayer);

/// <summary>Both boxers freeze.</summary>
public sealed record NewReplayEventPauseBoxers(float fireTime) : NewReplayEvent(fireTime);

/// <summary>Both go on.</summary>
public sealed record NewReplayEventResumeBoxers(float fireTime) : NewReplayEvent(fireTime);

/// <summary>A boxer sways between the blows of a mega punch.</summary>
public sealed record NewReplayEventSetGroggyAnimation(
    float fireTime, bool isPlayer, bool enable) : NewReplayBoxerEvent(fireTime, isPlayer)
{
    public override void SetPreloadData(PreloadData data) => data.AddAnimation("Groggy");
}
