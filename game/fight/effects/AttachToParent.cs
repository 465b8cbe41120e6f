namespace Game.Fight.Effects;

/// <summary>Rides on a bone of the boxer while its effect plays, at the place that it has in the effect.</summary>
public class AttachToParent : EffectElement
{
    Transform? originalParent;
    SceneObject? target;

    /// <summary>A bone. With <see cref="_UseSide"/> the side's letter takes the place of {0}.</summary>
    public string _TargetName = "";

    /// <summary>On the side that he uses when the effect begins, or on the other one.</summary>
    public bool _UseSide, _InvertSide;

    public override void Init(SceneObject target) => this.target = target;

    public override void Play() => Attach(target.OrNull() is { } root ? FindTarget(root) : null);

    public override void Stop() => Attach(originalParent.OrNull());

    protected virtual Transform? FindTarget(SceneObject root)
    {
        var name = _TargetName;
        if (_UseSide)
        {
            // Who uses none, or is only a model, gets it all the same.
            var side = root.GetBelow<Character>() is { } boxer && GetCurrentSide(boxer) == SideType.Left ? SideType.Left : SideType.Right;
            name = string.Format(CultureInfo.InvariantCulture, name, GameManager.GetSideName(_InvertSide ? GetInvert(side) : side));
        }
        return root.AllBelow<Transform>(hiddenToo: true).Find(bone => bone.sceneObject.name == name);
    }

    static SideType GetInvert(SideType side) => side == SideType.Left ? SideType.Right : SideType.Left;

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
