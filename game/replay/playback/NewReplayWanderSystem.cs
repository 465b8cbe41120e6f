namespace Game.Replay.Playback;

/// <summary>
/// Moves a boxer as the record tells: its steps, its pushes, the way into a clinch and out of it. Where the record is silent he
/// circles as he does in a match, and always faces the other.
/// </summary>
public sealed class NewReplayWanderSystem(Character boxer) : WanderSystem(boxer)
{
    NewReplayWanderSystem? _other;

    public bool wandering { get; private set; } = true;

    protected override WanderSystem? Other => _other;

    /// <summary>A replay leaves the chance of matches alone.</summary>
    protected override RandomSource Chance => RandomSource.looks;

    protected override bool GoesOnAfterClinch => false;

    public void SetOpponentWanderSystem(NewReplayWanderSystem other) => _other = other;

    public void SetMovingHold(bool hold)
    {
        Hold(hold);
        target.Facing();
    }

    public void SetWandering(bool on) => wandering = on;

    public void UpdateRealTime(float seconds, bool paused, bool isPlayingSequence)
    {
        if (target.opponent is not { } other || paused && isPlayingSequence)
            return;

        if (paused || _movingHold || !wandering && !forceMove)
            target.Facing();
        else
            Step(other, seconds);
    }
}
