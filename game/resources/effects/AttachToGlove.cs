namespace Game.Resources.Effects;

/// <summary>Rides on the fist that strikes while its effect plays, at the place that it has in the effect.</summary>
public sealed class AttachToGlove : EffectElement
{
    Transform? originalParent;
    SceneObject? target;

    public override void Init(SceneObject target) => this.target = target;

    public override void Play() => Attach(FindTarget(target));

    public override void Stop() => Attach(originalParent.OrNull());

    protected override void Created() => originalParent = transform.parent;

    static Transform? FindTarget(SceneObject? root) => root.OrNull()?.GetBelow<Character>()?.hitTransform ?? root.OrNull()?.transform;

    void Attach(Transform? newParent)
    {
        if (newParent != null && newParent != transform.parent)
            transform.SetParent(newParent, keepWorld: false);
    }
}
