namespace Game.Fight.Special.Events;

/// <summary>
/// An event of a cut-scene that plays clips on the object of its track. What it changes of a clip it puts back at its end, so that
/// a scene cut short leaves the boxer as he was.
/// </summary>
public abstract class USAnimEventBase : TimelineEvent
{
    readonly Dictionary<string, WrapMode> backupWrapMode = [];
    readonly Dictionary<string, float> backupSpeed = [];

    public override void Built() => LoadClips();

    public override void Stopped() => Restore();

    public override void Ended() => Restore();

    protected virtual void Restore()
    {
        foreach (var (clip, mode) in backupWrapMode)
            StateOf(clip)?.wrapMode = mode;
        foreach (var (clip, speed) in backupSpeed)
            StateOf(clip)?.speed = speed;
        backupWrapMode.Clear();
        backupSpeed.Clear();
    }

    protected virtual ClipPlayer? GetAnimation() => affectedObject?.Get<ClipPlayer>();

    protected virtual void LoadClips()
    {
    }

    /// <summary>The pose follows the timeline exactly, also when it is skipped ahead.</summary>
    protected virtual void Simulate(string clip, float time)
    {
        if (GetAnimation() is not { } player || player[clip] is not { } state)
            return;
        if (!player.IsPlaying(clip))
            player.Play(clip);
        (state.time, state.enabled) = (time, true);
        player.Sample();
        state.enabled = false;
    }

    /// <summary>Tells a boxer which clip his state machine now plays.</summary>
    protected virtual void InvalidateCurrentAnimation(string name) => affectedObject?.Send("InvalidateCurrentAnimation", name);

    protected ClipState? GetAnimationState(string name)
    {
        if (GetAnimation() is not { } player)
            return null;
        if (player[name] == null)
            LoadClips();
        return player[name];
    }

    protected void SetWrapMode(string clip, WrapMode mode)
    {
        if (GetAnimationState(clip) is not { } state || state.wrapMode == mode)
            return;
        backupWrapMode.TryAdd(clip, state.wrapMode);
        state.wrapMode = mode;
    }

    protected void SetSpeed(string clip, float speed)
    {
        if (GetAnimationState(clip) is not { } state || state.speed == speed)
            return;
        backupSpeed.TryAdd(clip, state.speed);
        state.speed = speed;
    }

    /// <summary>Loads a clip into the player under its own name.</summary>
    protected Clip? AddClip(string? path)
    {
        if (string.IsNullOrEmpty(path) || GetAnimation() is not { } player || ResourceManager.LoadAnimation(path) is not { } clip)
            return null;
        if (player.GetClip(clip.name) == null)
            player.AddClip(clip, clip.name);
        return clip;
    }

    ClipState? StateOf(string clip) => GetAnimation()?[clip];
}
