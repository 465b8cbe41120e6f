using System.Numerics;

namespace Engine;

/// <summary>A rectangle on the screen: a widget, or a panel that holds some. Lengths are units of the design, 1280 × 720 of which fill the screen.</summary>
public abstract class LayoutRect : SceneComponent
{
    // Few ask for corners, and few are tied to anything.
    Vector3[]? _localCorners, _worldCorners;
    EdgeAnchors? _anchors;
    int _lastPass;
    (int place, int shape) _seen;

    public EdgeAnchor left => anchors.left;
    public EdgeAnchor right => anchors.right;
    public EdgeAnchor bottom => anchors.bottom;
    public EdgeAnchor top => anchors.top;
    public AnchorTime anchorTime = AnchorTime.EachFrame;

    public bool isAnchored => _anchors is { hasTarget: true };

    /// <summary>0 is invisible. It counts for everything below too.</summary>
    public abstract float alpha { get; set; }

    /// <summary>Bottom left, top left, top right, bottom right in the own space. The next call fills the same array again.</summary>
    public virtual Vector3[] localCorners
    {
        get
        {
            var (a, c) = (area, _localCorners ??= new Vector3[4]);
            c[0] = new(a.X, a.Y, 0);
            c[1] = new(a.X, a.W, 0);
            c[2] = new(a.Z, a.W, 0);
            c[3] = new(a.Z, a.Y, 0);
            return c;
        }
    }

    /// <summary>The same in the world.</summary>
    public virtual Vector3[] worldCorners
    {
        get
        {
            var (corners, way, places) = (localCorners, transform.worldMatrix, _worldCorners ??= new Vector3[4]);
            for (var i = 0; i < 4; i++)
                places[i] = Vector3.Transform(corners[i], way);
            return places;
        }
    }

    /// <summary>Left, bottom, right and top in the own space.</summary>
    internal abstract Vector4 area { get; }

    /// <summary>Another number after each change of its size. What else changes its <see cref="area"/> gives its transform another version.</summary>
    internal int shape { get; private set; }

    EdgeAnchors anchors => _anchors ??= new();

    /// <summary>The nearest rectangle above: what dims this one too.</summary>
    internal LayoutRect? rectAbove { get; private set; }

    /// <summary>It is shown, and something holds its edges.</summary>
    internal bool isTied { get; private set; }

    /// <summary>The layout knows it; once it is no longer tied, until the next frame.</summary>
    internal bool isInLayout { get; set; }

    /// <summary>It followed its anchors since it was shown.</summary>
    internal bool wasAnchored { get; private set; }

    /// <summary>Call it after setting an anchor by code.</summary>
    public void ResetAndUpdateAnchors()
    {
        Follow();
        if (isAnchored)
            FollowAnchors(WidgetLayout.Now.NextPass());
    }

    /// <summary>The box around all widgets at and below <paramref name="root"/>, in the space of another node.</summary>
    public static Bounds BoundsBelow(Transform root, Transform space, bool hiddenToo = false)
    {
        Bounds? box = null;
        Gather(root, Ways.Between(root, space), true);
        return box ?? default;

        void Gather(Transform node, in Matrix4x4 way, bool isRoot)
        {
            // What a clipping panel holds reaches no further than its region.
            if (!isRoot && node.sceneObject.Get<RenderPanel>() is { clips: true } panel)
            {
                Take(panel, way);
                return;
            }
            if (node.sceneObject.Get<Widget>() is { } widget && (hiddenToo || widget.enabled))
                Take(widget, way);
            for (var i = 0; i < node.childCount; i++)
                if (hiddenToo || node[i].sceneObject.active)
                    Gather(node[i], Ways.Local(node[i]) * way, false);
        }

        void Take(LayoutRect rect, in Matrix4x4 way)
        {
            var corners = rect.localCorners;
            var own = Bounds.Between(corners[0], corners[2]).Moved(way);
            box = box?.With(own) ?? own;
        }
    }

    /// <summary>It takes its place at once, so that whoever starts now finds everything in its size.</summary>
    protected override void Enabled()
    {
        FindRectAbove();
        ResetAndUpdateAnchors();
    }

    protected override void Disabled()
    {
        if (isTied)
            WidgetLayout.Now.NoteLoose();
        isTied = false;
    }

    protected override void ParentHasChanged() => FindRectAbove();

    internal override void TakeOver(SceneComponent original)
    {
        base.TakeOver(original);
        if (((LayoutRect)original)._anchors is { } its)
            anchors.TakeOver(its);
    }

    /// <summary>Brings the edges to their anchors, after those on which they depend.</summary>
    internal void FollowAnchors(int pass)
    {
        if (_lastPass == pass)
            return;
        _lastPass = pass;

        // Most stand where they stood, and so does what they are tied to.
        var changed = !wasAnchored | anchors.HaveChanged(pass);
        var now = (transform.worldVersion, shape);
        if (!changed && now == _seen)
            return;
        _seen = now;

        wasAnchored = true;
        if (transform.parent is not { } parent)
            return;
        var seen = default(EdgeAnchor.Seen);
        var x = new EdgeSpan(left.Find(parent, false, ref seen), right.Find(parent, false, ref seen));
        var y = new EdgeSpan(bottom.Find(parent, true, ref seen), top.Find(parent, true, ref seen));
        Place(x, y);
    }

    /// <summary>Takes new edges, in the parent's space. Where a span is empty, nothing ties the rectangle.</summary>
    internal abstract void Place(EdgeSpan x, EdgeSpan y);

    /// <summary>For others that are tied to this one: it must stand before they do.</summary>
    internal void FollowIfAnchored(int pass)
    {
        if (_lastPass == pass)
            return;
        if (isAnchored && (anchorTime == AnchorTime.EachFrame || !wasAnchored))
            FollowAnchors(pass);
        else
            _lastPass = pass;
    }

    /// <summary>Finds out the size, where that hangs on something else.</summary>
    internal virtual void Measure() { }

    protected void NoteShape() => shape++;

    void Follow()
    {
        (wasAnchored, isTied) = (false, isAnchored);
        if (isTied)
            WidgetLayout.Now.Tie(this);
    }

    void FindRectAbove()
    {
        // A widget on a panel's own node lies in that panel.
        rectAbove = this is Widget ? sceneObject.Get<RenderPanel>() : null;
        for (var node = transform.parent; rectAbove == null && node != null; node = node.parent)
            rectAbove = (LayoutRect?)node.sceneObject.Get<Widget>() ?? node.sceneObject.Get<RenderPanel>();
    }
}

/// <summary>Where anchors want the two edges of one direction; null is free.</summary>
readonly record struct EdgeSpan(float? low, float? high)
{
    /// <summary>The new edges; a free one keeps the length.</summary>
    public (float low, float high) On(float low, float high) =>
        (this.low ?? (this.high - high + low) ?? low, this.high ?? (this.low - low + high) ?? high);
}
