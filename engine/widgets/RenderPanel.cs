using System.Numerics;

namespace Engine;

/// <summary>
/// Whether a panel cuts what lies outside its region: softly, or at a hard edge (TextureMask; pictures that mask are
/// <see cref="MaskedTexture"/>s). ConstrainOnly cuts nothing and still keeps its content near.
/// </summary>
public enum ClipMode { None, TextureMask, SoftClip, ConstrainOnly }

/// <summary>Draws the widgets below it in as few calls as it can, and all of them between the panels of lower and higher depth.</summary>
[Named("panel")]
public class RenderPanel : LayoutRect
{
    static int _ages;

    int _depth;
    ClipMode _clipping;
    Vector4 _baseClipRegion = new(0, 0, 300, 200);

    public RenderPanel() => batches = new(this);

    /// <summary>Higher ones lie on top and get the touches first; of equal ones the later does.</summary>
    [Chief]
    public int depth
    {
        get => _depth;
        set
        {
            if (_depth == value)
                return;
            _depth = value;
            if (isListed)
                WidgetLayout.Now.NotePanelOrder();
        }
    }

    public override float alpha { get; set; } = 1;

    /// <summary>Of the clip region; without one, of the screen.</summary>
    public float width => area.Z - area.X;
    public float height => area.W - area.Y;

    public ClipMode clipping
    {
        get => _clipping;
        set
        {
            _clipping = value;
            NoteShape();
            MarkAsChanged();
        }
    }

    /// <summary>Middle x and y, width, height.</summary>
    public Vector4 baseClipRegion
    {
        get => _baseClipRegion;
        set
        {
            _baseClipRegion = value;
            NoteShape();
        }
    }

    /// <summary>The same, moved by <see cref="clipOffset"/>.</summary>
    public Vector4 finalClipRegion => _baseClipRegion + new Vector4(clipOffset, 0, 0);
    public Vector2 clipOffset
    {
        get;
        set
        {
            field = value;
            NoteShape();
        }
    }

    /// <summary>Width of the fading rim.</summary>
    public Vector2 clipSoftness { get; set; }

    /// <summary>Content comes to rest inside the rim, not below it.</summary>
    public bool softBorderPadding = true;

    /// <summary>Nobody moves the widgets once they are shown, so nobody looks after them.</summary>
    public bool widgetsAreStatic;

    /// <summary>In the layout, after a widget of the panel changed.</summary>
    public event Action? onGeometryUpdated;

    /// <summary>Somebody wants to know of changed widgets, even of those that nobody sees.</summary>
    internal bool isHeard => onGeometryUpdated != null;

    /// <summary>Gets the new <see cref="baseClipRegion"/> after an anchor changed it.</summary>
    [Runtime] public Action<Vector4>? updateScrollAnchor;

    /// <summary>Its own layer, or that of the nearest object above that has one.</summary>
    public int layer
    {
        get
        {
            var node = transform;
            while (node.sceneObject.layer == 0 && node.parent is { } parent)
                node = parent;
            return node.sceneObject.layer;
        }
    }

    public IReadOnlyList<DrawCall> drawCalls => batches.calls;

    internal WidgetBatches batches { get; }
    internal int age { get; private set; }

    /// <summary>It cuts what lies outside its region.</summary>
    internal bool clips => _clipping is ClipMode.TextureMask or ClipMode.SoftClip;

    bool isListed { get; set; }

    internal override Vector4 area
    {
        get
        {
            if (_clipping != ClipMode.None)
            {
                var region = finalClipRegion;
                return new(region.X - region.Z / 2, region.Y - region.W / 2, region.X + region.Z / 2, region.Y + region.W / 2);
            }
            if (sceneObject.GetAbove<ScreenRoot>() is not { } screen)
                return default;
            var half = new Vector3(screen.width / 2, screen.height / 2, 0);
            var box = Bounds.Between(-half, half).Moved(Ways.Between(screen.transform, transform));
            return new(box.min.X, box.min.Y, box.max.X, box.max.Y);
        }
    }

    /// <summary>How far a box of the panel's space must move to lie inside the region.</summary>
    public Vector2 ConstrainOffset(Vector2 min, Vector2 max)
    {
        var region = area;
        var rim = softBorderPadding && _clipping == ClipMode.SoftClip ? clipSoftness : Vector2.Zero;
        return ConstrainRect(min, max, new Vector2(region.X, region.Y) + rim, new Vector2(region.Z, region.W) - rim);
    }

    /// <summary>Brings the content of a node into the region, at once or with a glide; false if it lies there already.</summary>
    public bool Constrain(Transform node, bool instant)
    {
        var box = BoundsBelow(node, transform);
        var way = ConstrainOffset(new(box.min.X, box.min.Y), new(box.max.X, box.max.Y));
        if (way.LengthSquared() < 1e-6f)
            return false;

        if (instant)
        {
            node.localPosition += new Vector3(way, 0);
            SpringPlacer.Stop(node.sceneObject);
        }
        else
            SpringPlacer.Begin(node.sceneObject, node.localPosition + new Vector3(way, 0), 13);
        return true;
    }

    /// <summary>Something of the widget is to be seen.</summary>
    public bool IsVisible(Widget widget)
    {
        if (!widget.enabled || !widget.sceneObject.isShown)
            return false;
        for (LayoutRect? rect = widget; rect is not null; rect = rect.rectAbove)
        {
            if (rect.alpha <= 0.001f)
                return false;
            if (rect is not RenderPanel { clips: true } panel)
                continue;

            var corners = widget.localCorners;
            var box = Bounds.Between(corners[0], corners[2]).Moved(Ways.Between(widget.transform, panel.transform));
            var region = panel.area;
            if (box.max.X <= region.X || box.min.X >= region.Z || box.max.Y <= region.Y || box.min.Y >= region.W)
                return false;
        }
        return true;
    }

    /// <summary>Does now what the layout would do.</summary>
    public void Refresh()
    {
        if (batches.Update())
            onGeometryUpdated?.Invoke();
    }

    /// <summary>Fills all widgets anew.</summary>
    public void MarkAsChanged()
    {
        foreach (var widget in batches.widgets)
            widget.MarkAsChanged();
    }

    /// <summary>The nearest panel on the object or above it.</summary>
    public static RenderPanel? Above(SceneObject o)
    {
        for (Transform? node = o.transform; node is not null; node = node.parent)
            if (node.sceneObject.Get<RenderPanel>() is { enabled: true } panel)
                return panel;
        return null;
    }

    /// <summary>How far a box must move to lie inside an area. One that is larger may show any part of itself, but no gap.</summary>
    public static Vector2 ConstrainRect(Vector2 min, Vector2 max, Vector2 areaMin, Vector2 areaMax)
    {
        var surplus = Vector2.Max(max - min - (areaMax - areaMin), Vector2.Zero);
        return Vector2.Max(areaMin - surplus - min, Vector2.Zero) + Vector2.Min(areaMax + surplus - max, Vector2.Zero);
    }

    protected override void Created()
    {
        base.Created();
        age = ++_ages;
    }

    protected override void Enabled()
    {
        base.Enabled();
        isListed = true;
        WidgetLayout.Now.Add(this);

        // Added to objects that are shown already, it takes over their widgets.
        if (transform.parent is { } parent && Above(parent.sceneObject) is { } above)
            HandOver(above);
    }

    protected override void Disabled()
    {
        base.Disabled();
        isListed = false;
        WidgetLayout.Now.Remove(this);
        if (sceneObject.isShown)
            HandOver(this);
    }

    static void HandOver(RenderPanel from)
    {
        var widgets = from.batches.widgets;
        for (var i = widgets.Count - 1; i >= 0; i--)
            if (!ReferenceEquals(Above(widgets[i].sceneObject), from))
                widgets[i].Join();
    }

    internal override void Place(EdgeSpan x, EdgeSpan y)
    {
        var start = new Vector2(transform.localPosition.X, transform.localPosition.Y) + clipOffset;
        var region = _baseClipRegion;
        var (fromX, toX) = x.On(start.X + region.X - region.Z / 2, start.X + region.X + region.Z / 2);
        var (fromY, toY) = y.On(start.Y + region.Y - region.W / 2, start.Y + region.Y + region.W / 2);

        var next = new Vector4((fromX + toX) / 2 - start.X, (fromY + toY) / 2 - start.Y, Math.Max(0, toX - fromX), Math.Max(0, toY - fromY));
        if (Vector4.DistanceSquared(next, region) < 1e-4f)
            return;
        baseClipRegion = next;
        updateScrollAnchor?.Invoke(next);
    }

    internal bool IsAbove(RenderPanel other) => _depth != other._depth ? _depth > other._depth : age > other.age;

    /// <summary>Whether a point of the world lies in its region and in those above. None of them does while it can't be seen.</summary>
    internal bool Shows(Vector3 worldPoint)
    {
        for (LayoutRect? rect = this; rect is not null; rect = rect.rectAbove)
        {
            if (rect is RenderPanel { alpha: <= 0 })
                return false;
            if (rect is not RenderPanel { clips: true } panel)
                continue;
            var (point, region) = (panel.transform.ToLocal(worldPoint), panel.area);
            if (point.X < region.X || point.X > region.Z || point.Y < region.Y || point.Y > region.W)
                return false;
        }
        return true;
    }

    internal void AddTo(DrawList list)
    {
        if (batches.calls.Count == 0)
            return;

        var (alpha, clip, softness) = (1f, new Vector4(-1e9f, -1e9f, 1e9f, 1e9f), Vector2.Zero);
        for (LayoutRect? rect = this; rect is not null; rect = rect.rectAbove)
        {
            alpha *= rect.alpha;
            if (rect is not RenderPanel { clips: true } panel)
                continue;
            var corners = panel.worldCorners;
            var (low, high) = (Vector3.Min(corners[0], corners[2]), Vector3.Max(corners[0], corners[2]));
            clip = new(Math.Max(clip.X, low.X), Math.Max(clip.Y, low.Y), Math.Min(clip.Z, high.X), Math.Min(clip.W, high.Y));
            if (softness == Vector2.Zero && panel.clipping == ClipMode.SoftClip)
                softness = panel.clipSoftness * new Vector2(panel.transform.worldScale.X, panel.transform.worldScale.Y);
        }
        if (alpha <= 0)
            return;

        var layer = this.layer;
        foreach (var call in batches.calls)
            call.AddTo(list, layer, alpha, clip, softness);
    }
}
