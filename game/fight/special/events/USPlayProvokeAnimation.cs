/*
 * Settles the taunt in Select, which the inherited Fire calls before it plays, and then passes the
 * same clip's name to the boxer's face.
 */
namespace Game.Fight.Special.Events;

/// <summary>Plays the taunt that the boxer has chosen; without one, any of the event's own.</summary>
public sealed class USPlayProvokeAnimation : USPlayRandomAnimEvent
{
    public bool IsPlayer;

    Character? boxer => IsPlayer ? GameManager.player : GameManager.enemy;

    public override void Fire()
    {
        base.Fire();
        if (selected is { } clip)
            boxer?.sceneObject.Get<FacialExpression>()?.OnPlayAnim(clip.name);
    }

    protected override void Select()
    {
        var chosen = boxer?.GetEquipedPerformanceProvokeAnimationName();
        // Without a choice the inherited draw from animationPaths decides.
        if (string.IsNullOrEmpty(chosen))
        {
            base.Select();
            return;
        }
        selected = AddClip("Animation/boxer/" + chosen);
        // A loaded clip sets the duration; with null the inherited Fire plays nothing.
        if (selected != null)
            TakeLengthOf(selected);
    }
}
