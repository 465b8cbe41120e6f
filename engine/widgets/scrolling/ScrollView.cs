using System.Numerics;

namespace Engine;

/// <summary>Scrolls all widgets below its node.</summary>
public class ScrollView : ScrollMotion
{
    bool _hasPlace;

    /// <summary>Where the view stands over its content at the start.</summary>
    public Pivot contentPivot = Pivot.TopLeft;

    [Runtime] public Action? onDragStarted;

    /// <summary>After the finger left, and again when the momentum is spent.</summary>
    [Runtime] public Action? onDragFinished;

    /// <summary>In every step of the momentum.</summary>
    [Runtime] public Action? onMomentumMove;

    /// <summary>Goes back to the start.</summary>
    public void ResetPosition()
    {
        if (panel == null)
            return;
        InvalidateBounds();
        var start = Widget.Share(contentPivot);
        SetDragAmount(start.X, 1 - start.Y, false);
        SetDragAmount(start.X, 1 - start.Y, true);
    }

    protected override Bounds FindBounds() => LayoutRect.BoundsBelow(transform, transform);

    protected override void Moved() => _hasPlace = true;
    protected override void DragStarted() => onDragStarted?.Invoke();
    protected override void DragFinished() => onDragFinished?.Invoke();
    protected override void MomentumMoved() => onMomentumMove?.Invoke();

    protected override void Started()
    {
        base.Started();
        if (!_hasPlace)
            ResetPosition();
    }
}
