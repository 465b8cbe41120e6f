namespace Game.Resources.Effects;

/// <summary>Rides on a bone of the boxer while its effect plays, at the place that it has in the effect.</summary>
public class AttachToParent : EffectElement
{
    Transform? originalParent;
    SceneObject? target;

    public string _TargetName = "";

    public override void Init(SceneObject target) => this.target = target;

    public override void Play() => Attach(target.OrNull() is { } root ? FindTarget(root) : null);

    public override void Stop() => Attach(originalParent.OrNull());

    protected virtual Transform? FindTarget(SceneObject root) => root.AllBelow<Transform>(hiddenToo: true).Find(bone => bone.sceneObject.name == _TargetName);

    protected override void Created() => originalParent = transform.parent;

    void Attach(Transform? newParent)
    {
        if (newParent != null && newParent != transform.parent)
            transform.SetParent(newParent, keepWorld: false);
    }
}

/// <summary>On the fist that strikes.</summary>
public sealed class AttachToGlove : AttachToParent
{
    protected override Transform? FindTarget(SceneObject root) => root.GetBelow<Character>()?.hitTransform ?? root.transform;
}
