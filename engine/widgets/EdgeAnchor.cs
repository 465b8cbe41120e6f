namespace Engine;

/// <summary>Ties one edge of a rectangle to another object: to a share of that one's rectangle, and some units further.</summary>
public sealed class EdgeAnchor
{
    /// <summary>A widget, a panel, the screen's root, or a plain node, which counts as a point. Null: the edge is free.</summary>
    public Transform? target;

    /// <summary>0 is the target's left or lower edge, 1 its right or upper one.</summary>
    public float share;

    /// <summary>Units to the right or up.</summary>
    public float offset;

    public void Set(Transform? target, float share, float offset = 0) => (this.target, this.share, this.offset) = (target, share, offset);
}

/// <summary>When the edges of a rectangle follow their anchors: once, whenever it is shown, or always.</summary>
public enum AnchorTime { WhenShown, EachFrame }
