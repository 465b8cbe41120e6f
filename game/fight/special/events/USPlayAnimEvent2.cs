namespace Game.Fight.Special.Events;

/// <summary>Plays one clip on the track's object, or on a helper below it.</summary>
public class USPlayAnimEvent2 : USAnimEventBase
{
    public delegate void OnFireEvent();

    Clip? _animationClip;

    [Chief] public string animationPath = "";

    /// <summary>The helper below the object that plays; empty: the object's own player.</summary>
    public string helperId = "";
    public WrapMode wrapMode;
    public float playbackSpeed = 1;

    /// <summary>Seconds of the clip that are left out.</summary>
    public float skipTime;

    [Runtime] public OnFireEvent? onFireEvent;

    public virtual Clip? animClip
    {
        get
        {
            if (_animationClip == null)
                LoadClips();
            return _animationClip;
        }
    }

    public string animName => animClip?.name ?? "";

    public override void Fire()
    {
        if (animClip is not { } clip || GetAnimation() is not { } player || GetAnimationState(clip.name) == null)
            return;
        onFireEvent?.Invoke();
        SetSpeed(clip.name, playbackSpeed);
        SetWrapMode(clip.name, wrapMode);
        player.Play(clip.name);
        InvalidateCurrentAnimation(clip.name);
    }

    public override void Process(float sinceFire)
    {
        if (animClip is { } clip)
            Simulate(clip.name, (skipTime + sinceFire) * playbackSpeed);
    }

    protected override ClipPlayer? GetAnimation() =>
        helperId.Length == 0 ? base.GetAnimation() : affectedObject is { } node ? AnimationHelper.Find(node, helperId) : null;

    protected override void LoadClips() => _animationClip = AddClip(animationPath);

    /// <summary>A clip that is chosen when the event fires gives the event its length.</summary>
    protected void TakeLengthOf(Clip clip) =>
        duration = wrapMode == WrapMode.Loop ? timeline.duration - fireTime : clip.length / playbackSpeed;
}
