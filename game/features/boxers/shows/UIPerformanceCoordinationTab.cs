namespace Game.Features.Boxers.Shows;

/// <summary>Opens one kind of show items.</summary>
public sealed class UIPerformanceCoordinationTab : SceneComponent, IScreenTab
{
    /// <summary>A kind was chosen, by a tab or by the screen itself.</summary>
    public static event Action<MotionType>? EVENT_SELECTED;

    public MotionType kind;
    public UILabelHelper _name = null!;

    /// <summary>Seen while that kind shows.</summary>
    public SceneObject _selected = null!;

    /// <summary>What it is called, and what while it is open.</summary>
    public string _tabNameKey = "", _tabSelectedNameKey = "";

    public bool isOpen => _selected.active;

    public static void Select(MotionType type) => EVENT_SELECTED?.Invoke(type);

    /// <summary>On the open tab stays what the player has chosen there.</summary>
    public void OnClickTab()
    {
        if (!isOpen)
            Select(kind);
    }

    protected override void Created() => EVENT_SELECTED += OnEventSelected;

    protected override void Destroyed() => EVENT_SELECTED -= OnEventSelected;

    void OnEventSelected(MotionType type)
    {
        _selected.active = type == kind;
        _name.SetTextWithId(type == kind ? _tabSelectedNameKey : _tabNameKey);
    }
}
