using System.Numerics;

namespace Engine;

/// <summary>Whether a panel cuts what lies outside its region. ConstrainOnly cuts nothing and still keeps its content near.</summary>
public enum ClipMode { None, TextureMask, SoftClip, ConstrainOnly }

/// <summary>Draws the widgets below it in as few calls as it can, and all of them between the panels of lower and higher depth.</summary>
[Named("panel")]
public class RenderPanel : LayoutRect
{
    /// <summary>Higher ones lie on top and get the touches first; of equal ones the later does.</summary>
    [Chief] public int depth { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public override float alpha { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>Of the clip region; without one, of the screen.</summary>
    public float width => throw new NotImplementedException();
    public float height => throw new NotImplementedException();

    public ClipMode clipping { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>Middle x and y, width, height.</summary>
    public Vector4 baseClipRegion { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>The same, moved by <see cref="clipOffset"/>.</summary>
    public Vector4 finalClipRegion => throw new NotImplementedException();
    public Vector2 clipOffset { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>Width of the fading rim.</summary>
    public Vector2 clipSoftness { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>Content comes to rest inside the rim, not below it.</summary>
    public bool softBorderPadding = true;

    /// <summary>Nobody moves the widgets once they are shown, so nobody looks after them.</summary>
    public bool widgetsAreStatic;

    /// <summary>In the layout, after a widget of the panel changed.</summary>
    public event Action? onGeometryUpdated { add => throw new NotImplementedException(); remove => throw new NotImplementedException(); }

    /// <summary>Gets the new <see cref="baseClipRegion"/> after an anchor changed it.</summary>
    [Runtime] public Action<Vector4>? updateScrollAnchor;

    public IReadOnlyList<DrawCall> drawCalls => throw new NotImplementedException();
    public override Vector3[] localCorners => throw new NotImplementedException();
    public override Vector3[] worldCorners => throw new NotImplementedException();

    /// <summary>How far a box of the panel's space must move to lie inside the region.</summary>
    public Vector2 ConstrainOffset(Vector2 min, Vector2 max) => throw new NotImplementedException();

    /// <summary>Brings the content of a node into the region, at once or with a glide; false if it lies there already.</summary>
    public bool Constrain(Transform node, bool instant) => throw new NotImplementedException();

    /// <summary>Something of the widget is to be seen.</summary>
    public bool IsVisible(Widget widget) => throw new NotImplementedException();

    /// <summary>Does now what the layout would do.</summary>
    public void Refresh() => throw new NotImplementedException();

    /// <summary>Fills all widgets anew.</summary>
    public void MarkAsChanged() => throw new NotImplementedException();

    /// <summary>The nearest panel on the object or above it.</summary>
    public static RenderPanel? Above(SceneObject o) => throw new NotImplementedException();

    /// <summary>How far a box must move to lie inside an area. One that is larger may show any part of itself, but no gap.</summary>
    public static Vector2 ConstrainRect(Vector2 min, Vector2 max, Vector2 areaMin, Vector2 areaMax) => throw new NotImplementedException();
}
