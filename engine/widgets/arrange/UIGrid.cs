using System.Globalization;
using System.Numerics;

namespace Engine;

public enum Arrangement { Horizontal, Vertical, CellSnap }

/// <summary>Puts the children of its node into cells of one size.</summary>
public class UIGrid : ChildLayout
{
    const float GlideStrength = 15;

    /// <summary>Rows first, columns first, or each child into the cell in which it lies already.</summary>
    public Arrangement arrangement;
    public float cellWidth = 200, cellHeight = 200;

    /// <summary>0: one line without end.</summary>
    public int maxPerLine;

    /// <summary>Which point of the whole block lies on the node.</summary>
    public Pivot pivot = Pivot.TopLeft;

    /// <summary>Children glide to their cells.</summary>
    public bool animateSmoothly;

    protected override void ResetPosition(List<Transform> children)
    {
        var perLine = maxPerLine > 0 ? maxPerLine : int.MaxValue;
        var (used, lines) = (Math.Min(perLine, children.Count) - 1, (children.Count - 1) / perLine);
        var (columns, rows) = arrangement == Arrangement.Horizontal ? (used, lines) : (lines, used);
        var share = Widget.Share(pivot);
        var start = children.Count == 0 ? default : new Vector2(-share.X * columns * cellWidth, (1 - share.Y) * rows * cellHeight);

        for (var i = 0; i < children.Count; i++)
        {
            var place = children[i].localPosition;
            if (arrangement == Arrangement.CellSnap)
            {
                Move(children[i], new(Snap(place.X, cellWidth), Snap(place.Y, cellHeight), place.Z));
                continue;
            }
            var (along, line) = (i % perLine, i / perLine);
            var (column, row) = arrangement == Arrangement.Horizontal ? (along, line) : (line, along);
            Move(children[i], new(start.X + column * cellWidth, start.Y - row * cellHeight, place.Z));
        }
    }

    void Move(Transform child, Vector3 place)
    {
        if (animateSmoothly && Vector3.DistanceSquared(child.localPosition, place) > 0.001f)
        {
            SpringPlacer.Begin(child.sceneObject, place, GlideStrength);
            return;
        }
        SpringPlacer.Stop(child.sceneObject);
        child.localPosition = place;
    }

    static float Snap(float place, float cell) => cell > 0 ? MathF.Round(place / cell) * cell : place;

    /// <summary>Reads "3 x 100 x 80": cells in a line, their width and height.</summary>
    [Named("grid")]
    static void Read(TemplateNode node, DataValue value)
    {
        var grid = node.Need<UIGrid>();
        var parts = value.text.Split('x', StringSplitOptions.TrimEntries);
        if (parts.Length == 3 && int.TryParse(parts[0], CultureInfo.InvariantCulture, out grid.maxPerLine)
            && float.TryParse(parts[1], CultureInfo.InvariantCulture, out grid.cellWidth) && float.TryParse(parts[2], CultureInfo.InvariantCulture, out grid.cellHeight))
            return;
        node.Fault(value, "a grid is written as '3 x 100 x 80': cells in a line, width and height of a cell");
    }
}
