using System.Numerics;

namespace Engine;

/// <summary>Ties one edge of a rectangle to another object: to a share of that one's rectangle, and some units further.</summary>
public sealed class EdgeAnchor
{
    /// <summary>A widget, a panel, the screen's root, or a plain node, which counts as a point. Null: the edge is free.</summary>
    public Transform? target { get; private set; }

    /// <summary>0 is the target's left or lower edge, 1 its right or upper one.</summary>
    public float share { get; private set; }

    /// <summary>Units to the right or up.</summary>
    public float offset { get; private set; }

    Transform? _known;
    LayoutRect? _rect;
    ScreenRoot? _screen;
    (int place, int shape) _seen = (-1, 0);

    public void Set(Transform? target, float share, float offset = 0) => (this.target, this.share, this.offset, _seen) = (target, share, offset, (-1, 0));

    /// <summary>The same in the tree that is being copied.</summary>
    internal void TakeOver(EdgeAnchor original) => Set((Transform?)original.target?.twin ?? original.target, original.share, original.offset);

    /// <summary>Whether the edge may belong elsewhere than when this was last asked.</summary>
    /// <param name="before">Another edge that was asked just now: mostly both are tied to the same.</param>
    internal bool HasChanged(int pass, EdgeAnchor? before = null)
    {
        if (target is null)
            return false;
        var now = ReferenceEquals(before?.target, target) ? before._seen : LookAt(target, pass);
        var changed = now != _seen;
        _seen = now;
        return changed;
    }

    (int place, int shape) LookAt(Transform target, int pass)
    {
        Know();
        _rect?.FollowIfAnchored(pass);
        _rect?.Measure();
        return (target.worldVersion, _rect?.shape ?? 0);
    }

    /// <summary>Where the edge belongs in the space of a node; null if it is free.</summary>
    /// <param name="seen">What the edge before this one was tied to: mostly the same.</param>
    internal float? Find(Transform space, bool upright, ref Seen seen)
    {
        if (target is null)
            return null;
        if (!ReferenceEquals(seen.target, target))
        {
            if (target == null)
                return null;
            seen = Look(space);
        }

        var point = seen.low + (seen.high - seen.low) * share;
        if (seen.way is { } way)
            point = Vector3.Transform(point, way);
        return (upright ? point.Y : point.X) + offset;
    }

    void Know()
    {
        if (ReferenceEquals(_known, target))
            return;
        _known = target!;
        _rect = (LayoutRect?)_known.sceneObject.Get<Widget>() ?? _known.sceneObject.Get<RenderPanel>();
        _screen = _known.sceneObject.Get<ScreenRoot>();
    }

    Seen Look(Transform space)
    {
        Know();
        var (low, high) = (Vector3.Zero, Vector3.Zero);
        if (_screen != null)
            (low, high) = (new(-_screen.width / 2, -_screen.height / 2, 0), new(_screen.width / 2, _screen.height / 2, 0));
        else if (_rect?.localCorners is { } corners)
            (low, high) = (corners[0], corners[2]);
        return new(_known!, low, high, ReferenceEquals(_known, space) ? null : Ways.Between(_known!, space));
    }

    /// <summary>A target's lower left and upper right corner, and the way from there to the node; none if it is the node itself.</summary>
    internal readonly record struct Seen(Transform target, Vector3 low, Vector3 high, Matrix4x4? way);
}

/// <summary>Those of one rectangle.</summary>
sealed class EdgeAnchors
{
    public readonly EdgeAnchor left = new(), right = new(), bottom = new(), top = new();

    public bool hasTarget => left.target != null || right.target != null || bottom.target != null || top.target != null;

    public bool HaveChanged(int pass) => left.HasChanged(pass) | right.HasChanged(pass, left) | bottom.HasChanged(pass, right) | top.HasChanged(pass, bottom);

    public void TakeOver(EdgeAnchors original)
    {
        left.TakeOver(original.left);
        right.TakeOver(original.right);
        bottom.TakeOver(original.bottom);
        top.TakeOver(original.top);
    }
}

/// <summary>When the edges of a rectangle follow their anchors: once, whenever it is shown, or always.</summary>
public enum AnchorTime { WhenShown, EachFrame }
