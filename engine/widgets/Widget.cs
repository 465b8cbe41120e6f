using System.Numerics;

namespace Engine;

/// <summary>Which point of a widget lies on its node.</summary>
public enum Pivot { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight }

/// <summary>Which side of a widget leads while its shape is kept; the other one is computed.</summary>
public enum AspectSource { Free, BasedOnWidth, BasedOnHeight }

/// <summary>Something flat on the screen. This class alone is an invisible box, which others can be tied to or touch.</summary>
[Named("box")]
public class Widget : LayoutRect
{
    public int width { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public int height { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>Higher ones of a panel lie on top.</summary>
    public int depth { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public Color color { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    [Runtime] public override float alpha { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public Pivot pivot { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    public AspectSource keepAspectRatio { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>Width over height.</summary>
    public float aspectRatio { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>The part of the rectangle that is drawn: left, bottom, right and top from 0 to 1.</summary>
    public Vector4 drawRegion { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>The same in the own space: left, bottom, right, top.</summary>
    public virtual Vector4 drawingDimensions => throw new NotImplementedException();

    /// <summary>The panel that draws it; null while it is hidden.</summary>
    public RenderPanel? panel => throw new NotImplementedException();

    /// <summary>What it is drawn with; null while nothing is to be seen of it.</summary>
    public DrawCall? drawCall => throw new NotImplementedException();

    /// <summary>Its place among all widgets: the higher one gets the touch.</summary>
    public int raycastDepth => throw new NotImplementedException();

    [Runtime] public virtual Material? material { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    [Runtime] public virtual Texture? mainTexture { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    [Runtime] public virtual Shader? shader { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>The corners that <see cref="OnFill"/> made last, in the own space.</summary>
    public IReadOnlyList<Vector3> vertices => throw new NotImplementedException();

    [Runtime] public Action? onSizeChange;

    /// <summary>Runs after each filling and may change what is drawn: corners, texture points, colours.</summary>
    [Runtime] public Action<Widget, List<Vector3>, List<Vector2>, List<Color>>? onPostFill;

    public override Vector3[] localCorners => throw new NotImplementedException();
    public override Vector3[] worldCorners => throw new NotImplementedException();

    /// <summary>Has it filled anew before the next drawing.</summary>
    public virtual void MarkAsChanged() => throw new NotImplementedException();

    /// <summary>Leaves its panel, which it joins again at the next layout.</summary>
    public void LeavePanel() => throw new NotImplementedException();

    /// <summary>The same as <see cref="MarkAsChanged"/>, for all widgets below too if wanted.</summary>
    public void Invalidate(bool children) => throw new NotImplementedException();

    /// <summary>Takes the size of its picture or text.</summary>
    public virtual void MakePixelPerfect() => throw new NotImplementedException();

    /// <summary>Moves it to a point, or as near to it as it can lie wholly on the screen.</summary>
    public void KeepOnScreen(Vector3 worldPosition) => throw new NotImplementedException();

    /// <summary>
    /// Puts quads into the three lists, one entry for each corner, in the own space: bottom left, top left, top right, bottom
    /// right. What stands above it dims the colours later.
    /// </summary>
    protected virtual void OnFill(List<Vector3> vertices, List<Vector2> texture, List<Color> colors) { }

    /// <summary>The pivot as shares of the size, from the lower left corner.</summary>
    public static Vector2 Share(Pivot pivot) => new((int)pivot % 3 * 0.5f, 1 - (int)pivot / 3 * 0.5f);
}
