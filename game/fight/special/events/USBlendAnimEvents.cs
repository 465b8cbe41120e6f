namespace Game.Fight.Special.Events;

/// <summary>Plays one clip and, from a moment on, blends into a second.</summary>
public sealed class USBlendAnimEvent2 : USAnimEventBase
{
    Clip? _animationClipSource, _animationClipDest;
    bool blended;

    public string animationPathSource = "", animationPathDest = "";

    /// <summary>Seconds after the start.</summary>
    public float blendPoint = 1;
    public bool stopOnExit = true;

    public override void Fire()
    {
        blended = false;
        if (source is not { } clip || dest == null || GetAnimation() is not { } player || GetAnimationState(clip.name) == null || GetAnimationState(dest.name) == null)
            return;
        SetWrapMode(clip.name, WrapMode.Once);
        player.CrossFade(clip.name);
        InvalidateCurrentAnimation(clip.name);
    }

    public override void Process(float sinceFire)
    {
        if (blended || sinceFire < blendPoint || dest is not { } clip || GetAnimation() is not { } player)
            return;
        player.CrossFade(clip.name);
        InvalidateCurrentAnimation(clip.name);
        blended = true;
    }

    public override void Stopped()
    {
        base.Stopped();
        blended = false;
    }

    protected override void LoadClips() => (_animationClipSource, _animationClipDest) = (AddClip(animationPathSource), AddClip(animationPathDest));

    Clip? source => _animationClipSource ??= AddClip(animationPathSource);
    Clip? dest => _animationClipDest ??= AddClip(animationPathDest);
}

/// <summary>Keeps blending into a clip on a layer above the others.</summary>
public sealed class USBlendAnimNoScrubEvent2 : USAnimEventBase
{
    const int AboveOthers = 1;

    readonly Dictionary<string, int> backupLayers = [];
    Clip? _blendedAnimation;

    [Chief] public string blendedAnimationPath = "";

    public override void Fire()
    {
        if (clip is not { } blended || GetAnimationState(blended.name) is not { } state)
            return;
        SetWrapMode(blended.name, WrapMode.Once);
        if (state.layer == AboveOthers)
            return;
        backupLayers.TryAdd(blended.name, state.layer);
        state.layer = AboveOthers;
    }

    public override void Process(float sinceFire)
    {
        if (clip is { } blended)
            GetAnimation()?.CrossFade(blended.name);
    }

    public override void Stopped()
    {
        base.Stopped();
        GetAnimation()?.Stop();
    }

    protected override void Restore()
    {
        base.Restore();
        foreach (var (name, layer) in backupLayers)
            GetAnimation()?[name]?.layer = layer;
        backupLayers.Clear();
    }

    protected override void LoadClips() => _blendedAnimation = AddClip(blendedAnimationPath);

    Clip? clip => _blendedAnimation ??= AddClip(blendedAnimationPath);
}
