using System.Numerics;

namespace Engine;

/// <summary>How a picture fills its widget: stretched, with edges that keep their size, repeated, or up to a share of it.</summary>
public enum PictureType { Simple, Sliced, Tiled, Filled }

public enum FillDirection { Horizontal, Vertical, Radial90, Radial180, Radial360 }

public enum Flip { None, Horizontally, Vertically, Both }

/// <summary>A widget that shows a picture.</summary>
public abstract class PictureWidget : Widget
{
    public PictureType type { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>How much of a filled picture is to be seen, from 0 to 1.</summary>
    public float fillAmount { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public FillDirection fillDirection { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>Fills from the other end.</summary>
    public bool invert { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public Flip flip { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>Edges that a sliced picture keeps: left, bottom, right, top in units.</summary>
    public virtual Vector4 border { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public virtual bool premultipliedAlpha => throw new NotImplementedException();

    /// <summary>
    /// Draws the picture as its type says, for an <c>OnFill</c>. Both rectangles are left, bottom, right and top in the texture;
    /// the inner one lies within the border.
    /// </summary>
    protected void FillPicture(List<Vector3> vertices, List<Vector2> texture, List<Color> colors, Vector4 outer, Vector4 inner) => throw new NotImplementedException();
}
