/*
 * Sets the pose from the clip at each Process, at a time worked out from the event's own. The clip
 * is loaded from animationPath at first use, unless SetAnimName has put in one that the player
 * holds.
 */
namespace Game.Fight.Special.Events;

/// <summary>Poses a boxer from a clip without playing it.</summary>
public sealed class USSampleAnimEvent : USAnimEventBase
{
    Clip? _animationClip;

    [Chief] public string animationPath = "";
    public float playbackSpeed = 1, skipTime;

    [Runtime]
    public Clip? animClip
    {
        get
        {
            if (_animationClip == null)
                LoadClips();
            return _animationClip;
        }
        set => _animationClip = value;
    }

    public string animName => animClip?.name ?? "";

    /// <summary>Takes a clip that the player has already.</summary>
    public void SetAnimName(string name)
    {
        if (GetAnimation() is { } player)
            animClip = player.GetClip(name);
    }

    public override void Process(float sinceFire)
    {
        // With skipTime 0.5 and speed 2, one second after the start gives (0.5 + 1) * 2 = 3
        // seconds into the clip.
        if (animClip is { } clip)
            Simulate(clip.name, (skipTime + sinceFire) * playbackSpeed);
    }

    protected override void LoadClips() => _animationClip = AddClip(animationPath);
}
