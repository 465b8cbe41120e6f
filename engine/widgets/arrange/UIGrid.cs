using System.Collections;

namespace Engine;

public enum Arrangement { Horizontal, Vertical, CellSnap }
public enum Sorting { None, ByName }

/// <summary>Puts the children of its node into cells of one size.</summary>
public class UIGrid : SceneComponent
{
    public Arrangement arrangement;
    public float cellWidth = 200, cellHeight = 200;

    /// <summary>0: one line without end.</summary>
    public int maxPerLine;

    /// <summary>Which point of the whole block lies on the node.</summary>
    public Pivot pivot = Pivot.TopLeft;
    public Sorting sorting;
    [Runtime] public Comparison<Transform>? compare;

    /// <summary>Hidden children take no cell.</summary>
    public bool hideInactive = true;
    public bool animateSmoothly;

    /// <summary>Brings the block back into the panel's region.</summary>
    public bool keepWithinPanel;
    [Runtime] public Action? onReposition;

    /// <summary>Arranges them in the next layout.</summary>
    [Runtime] public bool repositionNow { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>Those that take a cell, in order.</summary>
    public List<Transform> Children() => throw new NotImplementedException();

    /// <summary>Arranges them now.</summary>
    public virtual void Reposition() => throw new NotImplementedException();

    protected virtual void ResetPosition(List<Transform> children) => throw new NotImplementedException();
}
