namespace Game.Replay.Events;

/// <summary>A clip of a boxer's state machine starts.</summary>
public sealed record NewReplayEventPlayAnimation(
    float fireTime, bool isPlayer, string animName, float animSpeed, float blendTime, bool resume) : NewReplayBoxerEvent(fireTime, isPlayer)
{
    NewReplayPlayer? _waiting;

    /// <summary>A clip that gives way in the moment in which it starts is never seen.</summary>
    public override bool NeedReplace(NewReplayEvent prev) => IsSameMoment(prev) && prev is NewReplayEventPlayAnimation { resume: false } other && other.isPlayer == isPlayer;

    public override void SetPreloadData(PreloadData data) => data.AddAnimation(animName);

    public override void Play(NewReplayPlayer replayPlayer)
    {
        var boxer = BoxerOf(replayPlayer);

        // By himself or with a sponsor's help: each has a clip of its own.
        if (animName.StartsWith("Recover", StringComparison.Ordinal))
        {
            SystemsOf(replayPlayer).downRecoverySystem.LetGo();
            replayPlayer.LeadOn(Character.RiseSeconds);
        }
        if (boxer.animationHelper is not { } clips || !clips.IsExist(animName))
        {
            // What nobody can see is over at once.
            if (resume)
                replayPlayer.Resume();
            return;
        }

        if (resume)
        {
            _waiting = replayPlayer;
            clips.onFinished -= OnAnimFinish;
            clips.onFinished += OnAnimFinish;
        }
        clips.SetSpeed(animName, animSpeed);
        clips.Play(animName, blendTime, false);
        boxer.InvalidateCurrentAnimation(animName);

        if (AttackAttributeTable.instance?.FindAttackByAnim(animName) is { } attack)
            GameManager.ShowAttack(boxer, attack);
        if (!animName.StartsWith("Down", StringComparison.Ordinal))
            return;

        // The match's clock stood meanwhile, so the way of both isn't written down.
        boxer.FallInward();
        InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnReplayCheer(IsGreat: true));
    }

    void OnAnimFinish(string clip)
    {
        if (_waiting is not { } replayPlayer)
            return;
        BoxerOf(replayPlayer).animationHelper!.onFinished -= OnAnimFinish;
        _waiting = null;
        replayPlayer.Resume();
    }
}

/// <summary>A clip gets another speed.</summary>
public sealed record NewReplayEventResetAnimationSpeed(
    float fireTime, bool isPlayer, string animName, float animSpeed) : NewReplayBoxerEvent(fireTime, isPlayer)
{
    public override void Play(NewReplayPlayer replayPlayer) => BoxerOf(replayPlayer).animationHelper?.SetSpeed(animName, animSpeed);
}

/// <summary>The scene gets its background back.</summary>
public sealed record NewReplayEventRestoreBackground(float fireTime) : NewReplayEvent(fireTime)
{
    public override void Play(NewReplayPlayer replayPlayer) => SequenceManager.RestoreBackground();
}

/// <summary>The cut-scenes of one layer end.</summary>
public sealed record NewReplayEventStopSequenceLayer(float fireTime, string layer) : NewReplayEvent(fireTime)
{
    public override void Play(NewReplayPlayer replayPlayer) => SequenceManager.instance.Stop(layer);

    public override bool NeedReplace(NewReplayEvent prev) => IsSameMoment(prev) && prev is NewReplayEventStopSequenceLayer other && other.layer == layer;
}

/// <summary>Where a boxer's clip stands.</summary>
public sealed record NewReplayEventSyncAnimation(float fireTime, bool isPlayer, float animTime) : NewReplayBoxerState(fireTime, isPlayer)
{
    public override void Play(NewReplayPlayer replayPlayer)
    {
        if (BoxerOf(replayPlayer).animationHelper is not { } clips)
            return;
        var due = animTime + (clips.animSpeed * (NewReplayTime.totalTime - fireTime));
        if (clips.animTime < due)
            clips.animTime = due;
    }
}

/// <summary>Both boxers freeze.</summary>
public sealed record NewReplayEventPauseBoxers(float fireTime) : NewReplayEvent(fireTime)
{
    public override void Play(NewReplayPlayer replayPlayer)
    {
        foreach (var boxer in replayPlayer.characters)
            boxer.animationHelper?.Pause();
    }
}

/// <summary>Both go on.</summary>
public sealed record NewReplayEventResumeBoxers(float fireTime) : NewReplayEvent(fireTime)
{
    public override void Play(NewReplayPlayer replayPlayer)
    {
        foreach (var boxer in replayPlayer.characters)
            boxer.animationHelper?.Resume();
    }
}

/// <summary>A boxer sways between the blows of a mega punch.</summary>
public sealed record NewReplayEventSetGroggyAnimation(
    float fireTime, bool isPlayer, bool enable) : NewReplayBoxerEvent(fireTime, isPlayer)
{
    public const string CALLBACK_KEY = "NewReplayEventSetGroggyAnimation";

    public override void Play(NewReplayPlayer replayPlayer)
    {
        if (BoxerOf(replayPlayer).animationHelper is not { } clips)
            return;
        if (enable)
            clips.AddOnFinishedCallback(CALLBACK_KEY, _ => clips.Play("Groggy"));
        else
            clips.RemoveOnFinishedCallback(CALLBACK_KEY);
    }

    public override void SetPreloadData(PreloadData data) => data.AddAnimation("Groggy");
}
