namespace Engine;

/// <summary>Scrolls all widgets below its node.</summary>
public class ScrollView : ScrollMotion
{
    /// <summary>Where content that fits the view stands in it.</summary>
    public Pivot contentPivot = Pivot.TopLeft;

    [Runtime] public Action? onDragStarted;

    /// <summary>After the finger left, and again when the momentum is spent.</summary>
    [Runtime] public Action? onDragFinished;

    /// <summary>In every step of the momentum.</summary>
    [Runtime] public Action? onMomentumMove;

    protected override Bounds FindBounds() => throw new NotImplementedException();

    /// <summary>Goes back to the start.</summary>
    public void ResetPosition() => throw new NotImplementedException();
}

/// <summary>Passes touches on to the scroll view above. Cells without one don't scroll their list.</summary>
public sealed class DragForwarder : SceneComponent
{
    /// <summary>Null: the nearest one above.</summary>
    public ScrollMotion? scrollView;
}
