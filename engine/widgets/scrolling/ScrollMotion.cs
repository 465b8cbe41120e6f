using System.Numerics;

namespace Engine;

// ScrollMotion.cs           what scrolls, how far, and the way back inside
// ScrollMotion.Touch.cs     fingers, momentum and the wheel
// ScrollMotion.Bars.cs      scroll bars

/// <summary>
/// Moves the content of a clipping panel under the finger: drag, momentum, the pull back from the edges, wheel and scroll bars.
/// It sits on the panel's node and moves it; the clip region goes the opposite way, so the view stands still.
/// </summary>
public abstract partial class ScrollMotion : SceneComponent
{
    public enum Movement { Horizontal, Vertical, Unrestricted, Custom }
    public enum DragEffect { None, Momentum, MomentumAndSpring }

    const float PullBackStrength = 13;

    RenderPanel? _panel;
    Bounds _bounds;
    bool _areBoundsKnown;

    public Movement movement;
    public DragEffect dragEffect = DragEffect.MomentumAndSpring;

    /// <summary>Keeps the content inside the view.</summary>
    public bool restrictWithinPanel = true;

    /// <summary>Content that fits the view does not move.</summary>
    public bool disableDragIfFits;

    /// <summary>Share of each axis for <see cref="Movement.Custom"/>.</summary>
    public Vector2 customMovement = new(1, 0);

    public RenderPanel? panel => _panel ??= sceneObject.Get<RenderPanel>();

    /// <summary>The content, in the space of the node.</summary>
    public Bounds bounds
    {
        get
        {
            if (!_areBoundsKnown)
            {
                _areBoundsKnown = true;
                _bounds = FindBounds();
            }
            return _bounds;
        }
    }

    public virtual bool canMoveHorizontally => movement is Movement.Horizontal or Movement.Unrestricted || movement == Movement.Custom && customMovement.X != 0;
    public virtual bool canMoveVertically => movement is Movement.Vertical or Movement.Unrestricted || movement == Movement.Custom && customMovement.Y != 0;

    /// <summary>The content is wider than the view.</summary>
    public virtual bool shouldMoveHorizontally => panel is { } view && bounds.size.X + Softness(view).X * 2 > view.width;
    public virtual bool shouldMoveVertically => panel is { } view && bounds.size.Y + Softness(view).Y * 2 > view.height;

    /// <summary>The content may move: it reaches beyond the view, or it may do so anyway.</summary>
    public virtual bool shouldMove
    {
        get
        {
            if (!disableDragIfFits)
                return true;
            if (panel is not { } view)
                return false;

            var clip = view.finalClipRegion;
            var half = new Vector2(clip.Z > 0 ? clip.Z : Backend.graphics.width, clip.W > 0 ? clip.W : Backend.graphics.height) / 2;
            var (min, max) = (bounds.min, bounds.max);
            return canMoveHorizontally && (MathF.Ceiling(min.X) < clip.X - half.X || MathF.Floor(max.X) > clip.X + half.X)
                || canMoveVertically && (MathF.Ceiling(min.Y) < clip.Y - half.Y || MathF.Floor(max.Y) > clip.Y + half.Y);
        }
    }

    /// <summary>Measures the content.</summary>
    protected abstract Bounds FindBounds();

    /// <summary>How far the content must move to lie inside the view.</summary>
    protected virtual Vector2 ConstrainOffset() =>
        panel?.ConstrainOffset(new(bounds.min.X, bounds.min.Y), new(bounds.max.X, bounds.max.Y)) ?? default;

    protected virtual void Moved() { }

    /// <summary>Has the content measured again when it is next needed.</summary>
    public void InvalidateBounds() => _areBoundsKnown = false;

    /// <summary>0 is the left or upper end, 1 the other.</summary>
    public virtual void SetDragAmount(float x, float y, bool updateScrollbars)
    {
        DisableSpring();
        var (min, max) = (bounds.min, bounds.max);
        if (panel is not { } view || min.X == max.X || min.Y == max.Y)
            return;

        var clip = view.finalClipRegion;
        clip = new(MathF.Round(clip.X), MathF.Round(clip.Y), MathF.Round(clip.Z), MathF.Round(clip.W));
        var soft = Softness(view);
        var (left, right) = (min.X + clip.Z / 2 - soft.X, max.X - clip.Z / 2 + soft.X);
        var (top, bottom) = (max.Y - clip.W / 2 + soft.Y, min.Y + clip.W / 2 - soft.Y);

        var centre = new Vector2(
            canMoveHorizontally ? MathF.Round(left + Math.Clamp(x, 0, 1) * (right - left)) : clip.X,
            canMoveVertically ? MathF.Round(top + Math.Clamp(y, 0, 1) * (bottom - top)) : clip.Y);
        if (!updateScrollbars)
            transform.localPosition += new Vector3(clip.X - centre.X, clip.Y - centre.Y, 0);
        view.clipOffset = centre - new Vector2(view.baseClipRegion.X, view.baseClipRegion.Y);

        if (updateScrollbars)
            UpdateScrollbars(recalculateBounds: !isDragging);
        Moved();
    }

    /// <summary>In the node's own units.</summary>
    public virtual void MoveRelative(Vector3 way)
    {
        transform.localPosition += way;
        if (panel is { } view)
            view.clipOffset -= new Vector2(way.X, way.Y);
        UpdateScrollbars(recalculateBounds: false);
        Moved();
    }

    /// <summary>In world units.</summary>
    public void MoveAbsolute(Vector3 way) => MoveRelative(transform.ToLocalVector(way));

    /// <summary>Brings the content back inside the view; false if it is there.</summary>
    public bool RestrictWithinBounds(bool instant) => RestrictWithinBounds(instant, true, true);

    /// <inheritdoc cref="RestrictWithinBounds(bool)"/>
    public bool RestrictWithinBounds(bool instant, bool horizontal, bool vertical)
    {
        var way = ConstrainOffset() * new Vector2(horizontal ? 1 : 0, vertical ? 1 : 0);
        if (way.Length() <= 1)
            return false;

        if (instant || dragEffect != DragEffect.MomentumAndSpring)
        {
            MoveRelative(new(way, 0));
            StopMomentum();
        }
        else
        {
            var place = transform.localPosition;
            SpringMover.Begin(sceneObject, new(MathF.Round(place.X + way.X), MathF.Round(place.Y + way.Y), 0), PullBackStrength);
        }
        return true;
    }

    /// <summary>Stops a glide where it is.</summary>
    public void DisableSpring() => SpringMover.Stop(sceneObject);

    protected override void Created()
    {
        if (panel is not { } view)
            return;
        if (view.clipping == ClipMode.None)
            view.clipping = ClipMode.ConstrainOnly;
        view.onGeometryUpdated += PanelChanged;
    }

    protected override void Started() => SetUpBars();

    protected override void Disabled()
    {
        HideBars();
        LetGo();
    }

    protected override void Destroyed()
    {
        if (_panel is { } view)
            view.onGeometryUpdated -= PanelChanged;
    }

    void PanelChanged() => UpdateScrollbars(recalculateBounds: true);

    static Vector2 Softness(RenderPanel view) => view.clipping == ClipMode.SoftClip ? view.clipSoftness : Vector2.Zero;
}
