using System.Numerics;

namespace Engine;

/// <summary>A grid whose last line may lie in the middle or at the other end, and that shrinks when there is much in it.</summary>
public sealed class UIGridAdvanced : UIGrid
{
    public sealed class ScaleInfo
    {
        /// <summary>From so many children on.</summary>
        public int index;
        public float scale = 1;
    }

    /// <summary>Cells are as large as the first child and so many units more; below 0 they have the size that they are given.</summary>
    public float gap = -1;

    /// <summary>Where a last line lies that is not full.</summary>
    public Pivot lastPivot = Pivot.Left;

    /// <summary>Begins at the right, or at the bottom.</summary>
    public bool flipX, flipY;
    public bool reverseDatas;

    /// <summary>The last one that applies holds.</summary>
    public ScaleInfo[] scaleList = [];

    protected override void ResetPosition(List<Transform> children)
    {
        if (reverseDatas)
            children.Reverse();
        if (gap >= 0 && children.Count > 0 && children[0].sceneObject.Get<Widget>() is { } first)
            (cellWidth, cellHeight) = (first.width + gap, first.height + gap);
        base.ResetPosition(children);
        if (arrangement != Arrangement.CellSnap)
            MoveLastLine(children);
        if (Array.FindLast(scaleList, step => step.index <= children.Count) is { } fitting)
            transform.localScale = new(fitting.scale, fitting.scale, 1);
    }

    void MoveLastLine(List<Transform> children)
    {
        var rest = maxPerLine > 0 && children.Count > maxPerLine ? children.Count % maxPerLine : 0;
        var (share, free) = (Widget.Share(lastPivot), maxPerLine - rest);
        var way = rest == 0 ? Vector3.Zero
            : arrangement == Arrangement.Horizontal ? new(share.X * free * cellWidth, 0, 0) : new(0, -(1 - share.Y) * free * cellHeight, 0);
        for (var i = 0; i < children.Count; i++)
        {
            var place = children[i].localPosition + (i >= children.Count - rest ? way : Vector3.Zero);
            children[i].localPosition = place * new Vector3(flipX ? -1 : 1, flipY ? -1 : 1, 1);
        }
    }
}
