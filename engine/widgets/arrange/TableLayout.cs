using System.Numerics;

namespace Engine;

public enum TableDirection { Down, Up }

/// <summary>Puts the children of its node into rows and columns that are as large as their content. The first begins at the node.</summary>
[Named("table")]
public class TableLayout : ChildLayout
{
    /// <summary>0: one row without end.</summary>
    [Chief] public int columns;
    public TableDirection direction;

    /// <summary>Free space on each side of a cell.</summary>
    public Vector2 padding;

    protected override void ResetPosition(List<Transform> children)
    {
        var perRow = columns > 0 ? columns : Math.Max(1, children.Count);
        var rows = (children.Count + perRow - 1) / perRow;

        // Boxes around the children as they would lie with their node at the origin.
        var boxes = children.ConvertAll(c => LayoutRect.BoundsBelow(c, c).Moved(Ways.Local(c) * Matrix4x4.CreateTranslation(-c.localPosition)));
        var (widths, heights) = (new float[perRow], new float[rows]);
        for (var i = 0; i < boxes.Count; i++)
        {
            widths[i % perRow] = Math.Max(widths[i % perRow], boxes[i].size.X);
            heights[i / perRow] = Math.Max(heights[i / perRow], boxes[i].size.Y);
        }

        var y = 0f;
        for (var row = 0; row < rows; row++)
        {
            var x = 0f;
            for (var column = 0; column < perRow && row * perRow + column < children.Count; column++)
            {
                var (child, box) = (children[row * perRow + column], boxes[row * perRow + column]);
                var top = direction == TableDirection.Down ? y - padding.Y - (heights[row] - box.size.Y) / 2 : y + padding.Y + (heights[row] + box.size.Y) / 2;
                child.localPosition = new(x + padding.X - box.min.X, top - box.max.Y, child.localPosition.Z);
                x += widths[column] + padding.X * 2;
            }
            y += (heights[row] + padding.Y * 2) * (direction == TableDirection.Down ? -1 : 1);
        }
    }
}
