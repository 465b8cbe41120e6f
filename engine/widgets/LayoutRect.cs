using System.Numerics;

namespace Engine;

/// <summary>A rectangle on the screen: a widget, or a panel that holds some. Lengths are units of the design, 1280 × 720 of which fill the screen.</summary>
public abstract class LayoutRect : SceneComponent
{
    public EdgeAnchor left = new(), right = new(), bottom = new(), top = new();
    public AnchorTime anchorTime = AnchorTime.EachFrame;

    public bool isAnchored => left.target != null || right.target != null || bottom.target != null || top.target != null;

    /// <summary>0 is invisible. It counts for everything below too.</summary>
    public abstract float alpha { get; set; }

    /// <summary>Bottom left, top left, top right, bottom right in the own space. The next call fills the same array again.</summary>
    public abstract Vector3[] localCorners { get; }

    /// <summary>The same in the world.</summary>
    public abstract Vector3[] worldCorners { get; }

    /// <summary>Call it after setting an anchor by code.</summary>
    public void ResetAndUpdateAnchors() => throw new NotImplementedException();

    /// <summary>The box around all widgets at and below <paramref name="root"/>, in the space of another node.</summary>
    public static Bounds BoundsBelow(Transform root, Transform space, bool hiddenToo = false) => throw new NotImplementedException();
}
