using System.Numerics;

namespace Engine;

public enum TableDirection { Down, Up }

/// <summary>Puts the children of its node into rows and columns that are as large as their content.</summary>
public class TableLayout : SceneComponent
{
    /// <summary>0: one row without end.</summary>
    [Chief] public int columns;
    public TableDirection direction;

    /// <summary>Free space on each side of a cell.</summary>
    public Vector2 padding;
    public Sorting sorting;
    [Runtime] public Comparison<Transform>? compare;
    public bool hideInactive = true;
    public bool keepWithinPanel;
    [Runtime] public Action? onReposition;

    /// <inheritdoc cref="UIGrid.repositionNow"/>
    [Runtime] public bool repositionNow { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    public List<Transform> Children() => throw new NotImplementedException();
    public virtual void Reposition() => throw new NotImplementedException();
}
