using System.Numerics;

namespace Engine;

/// <summary>Lines of cells of one size, with title bars between them, each as high as it needs to be.</summary>
public sealed class UITitleBarGrid : ChildLayout
{
    /// <summary>Children with that tag go over a whole line.</summary>
    public sealed class CustomTitleBar
    {
        public string tagName = "";
        public float barHeight;
    }

    public CustomTitleBar[] customTitleBar = [];
    public float cellWidth = 200, cellHeight = 200;
    public int maxPerLine = 1;

    protected override void ResetPosition(List<Transform> children)
    {
        // The first line lies on the node; a bar that comes before it has its place below.
        var (column, line, bars) = (0, children is [var first, ..] && GetCustomCellInfo(first) != null ? 1 : 0, 0f);
        foreach (var child in children)
        {
            var place = Vector3.UnitZ * child.localPosition.Z;
            if (GetCustomCellInfo(child) is { } bar)
            {
                // It ends the line that is not full yet.
                if (column > 0)
                    line++;
                child.localPosition = place with { Y = ((0.5f - line) * cellHeight) - bars - (bar.barHeight / 2) };
                (column, bars) = (0, bars + bar.barHeight);
                continue;
            }

            child.localPosition = place with { X = column * cellWidth, Y = (-line * cellHeight) - bars };
            if (++column == maxPerLine)
                (column, line) = (0, line + 1);
        }
    }

    CustomTitleBar? GetCustomCellInfo(Transform child) => Array.Find(customTitleBar, bar => bar.tagName == child.sceneObject.tag);
}
