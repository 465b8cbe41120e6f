using System.Numerics;

namespace Engine;

/// <summary>
/// Moves the content of a clipping panel under the finger: drag, momentum, the pull back from the edges, wheel and scroll bars.
/// It sits on the panel's node and moves it; the clip region goes the opposite way, so the view stands still.
/// </summary>
public abstract class ScrollMotion : SceneComponent
{
    public enum Movement { Horizontal, Vertical, Unrestricted, Custom }
    public enum DragEffect { None, Momentum, MomentumAndSpring }

    /// <summary>When scroll bars are seen.</summary>
    public enum ShowCondition { Always, OnlyIfNeeded, WhenDragging }

    public Movement movement;
    public DragEffect dragEffect = DragEffect.MomentumAndSpring;

    /// <summary>Keeps the content inside the view.</summary>
    public bool restrictWithinPanel = true;

    /// <summary>Content that fits the view does not move.</summary>
    public bool disableDragIfFits;

    /// <summary>Leaves out the way that the finger went before it counted as a drag.</summary>
    public bool smoothDragStart = true;

    /// <summary>Beyond an edge the content follows at half the speed.</summary>
    public bool iOSDragEmulation = true;
    public float scrollWheelFactor = 0.25f;
    public float momentumAmount = 35;
    public ScrollBar? horizontalScrollBar, verticalScrollBar;
    public ShowCondition showScrollBars = ShowCondition.OnlyIfNeeded;

    /// <summary>Share of each axis for <see cref="Movement.Custom"/>.</summary>
    public Vector2 customMovement = new(1, 0);

    public RenderPanel? panel => throw new NotImplementedException();

    /// <summary>The content, in the space of the node.</summary>
    public Bounds bounds => throw new NotImplementedException();
    public bool isDragging => throw new NotImplementedException();

    /// <summary>World units for each step of the momentum. Setting it makes the content move if it may.</summary>
    [Runtime] public Vector3 currentMomentum { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    public virtual bool canMoveHorizontally => throw new NotImplementedException();
    public virtual bool canMoveVertically => throw new NotImplementedException();
    public virtual bool shouldMoveHorizontally => throw new NotImplementedException();
    public virtual bool shouldMoveVertically => throw new NotImplementedException();
    public virtual bool shouldMove => throw new NotImplementedException();

    /// <summary>Measures the content.</summary>
    protected abstract Bounds FindBounds();

    /// <summary>Has the content measured again when it is next needed.</summary>
    public void InvalidateBounds() => throw new NotImplementedException();

    /// <summary>0 is the left or upper end, 1 the other.</summary>
    public virtual void SetDragAmount(float x, float y, bool updateScrollbars) => throw new NotImplementedException();

    /// <summary>In the node's own units.</summary>
    public virtual void MoveRelative(Vector3 way) => throw new NotImplementedException();

    /// <summary>In world units.</summary>
    public void MoveAbsolute(Vector3 way) => throw new NotImplementedException();
    public bool RestrictWithinBounds(bool instant) => RestrictWithinBounds(instant, true, true);

    /// <summary>Brings the content back inside the view; false if it is there.</summary>
    public bool RestrictWithinBounds(bool instant, bool horizontal, bool vertical) => throw new NotImplementedException();
    public virtual void UpdateScrollbars(bool recalculateBounds) => throw new NotImplementedException();
    public void DisableSpring() => throw new NotImplementedException();

    /// <summary>A finger came down on the content or left it.</summary>
    public void Press(bool pressed) => throw new NotImplementedException();

    /// <summary>The finger moved.</summary>
    public void Drag() => throw new NotImplementedException();

    /// <summary>The wheel turned.</summary>
    public void Scroll(float delta) => throw new NotImplementedException();
}
