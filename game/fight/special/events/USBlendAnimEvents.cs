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
