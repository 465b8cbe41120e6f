namespace Game.Features.Boxers.Shows;

/// <summary>Opens one kind of show items.</summary>
public sealed class UIPerformanceCoordinationTab : SceneComponent, IScreenTab
{
    public MotionType kind;

    /// <summary>Seen while that kind shows.</summary>
    public SceneObject _selected = null!;

    public bool isOpen => _selected.active;

    public void OnClickTab() => sceneObject.GetAbove<UIPerformanceCoordinationPanel>()?.Select(kind);
}
