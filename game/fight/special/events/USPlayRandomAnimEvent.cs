/*
 * Draws a clip in Select at each Fire, then lets the inherited Fire play what animClip returns,
 * which is this draw. A descendant that replaces Select has to leave its clip, or null for none,
 * in selected.
 */
namespace Game.Fight.Special.Events;

/// <summary>Plays one of several clips, drawn anew each time.</summary>
public class USPlayRandomAnimEvent : USPlayAnimEvent2
{
    Clip?[] _animations = [];

    public string[] animationPaths = [];

    public override Clip? animClip => selected;

    [Runtime] protected Clip? selected { get; set; }

    public override void Fire()
    {
        Select();
        base.Fire();
    }

    protected virtual void Select()
    {
        // Cleared first, so that a failed draw doesn't play the last clip again.
        selected = null;
        if (_animations.Length == 0)
            LoadClips();
        if (_animations.Length == 0)
            return;
        var index = RandomSource.looks.Range(0, _animations.Length);
        // An entry can be null; the whole list is then loaded once more before the draw gives up.
        if (_animations[index] == null)
            LoadClips();
        selected = _animations[index];
        if (selected != null)
            TakeLengthOf(selected);
    }

    protected override void LoadClips() => _animations = [.. animationPaths.Select(AddClip)];
}
