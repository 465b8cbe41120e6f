/*
 * Chooses the pose in Select, plays it through the inherited Fire, which reads it from animClip,
 * and passes the clip's name to the boxer's face.
 */
namespace Game.Fight.Special.Events;

/// <summary>Plays the victory pose that the boxer has chosen, or the event's own.</summary>
public sealed class USPlayVictoryAnimationEvent : USPlayAnimEvent2
{
    Clip? selected;

    public bool IsPlayer;
    public string defaultVictoryAnimationPath = "";

    public override Clip? animClip => selected;

    public override void Fire()
    {
        // Has to come before the inherited Fire, which would otherwise see the previous pose or
        // none.
        Select();
        base.Fire();
        if (selected is { } clip)
            boxer?.sceneObject.Get<FacialExpression>()?.OnPlayAnim(clip.name);
    }

    public void LoadVictoryAnimation() => selected = AddClip(defaultVictoryAnimationPath);

    Character? boxer => IsPlayer ? GameManager.player : GameManager.enemy;

    void Select()
    {
        // No boxer, or a null or empty name, leads to the default pose, which leaves the event's
        // duration as it is.
        if (boxer?.ShownItem(MotionType.VICTORY).name is not { Length: > 0 } chosen)
        {
            LoadVictoryAnimation();
            return;
        }
        selected = AddClip("Animation/boxer/" + chosen);
        if (selected != null)
            TakeLengthOf(selected);
    }
}
