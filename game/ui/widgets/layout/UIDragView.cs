namespace Game.UI.Widgets.Layout;

public enum eDragDirection { INVALID, HORIZONTAL, VERTICAL }

/// <summary>
/// The player turns the boxer with the mouse, wherever he stands free. Let go, he turns on for a moment. A drag up or down leaves him as he
/// stands: it belongs to whoever looks at him from near.
/// </summary>
public sealed class UIDragView : SceneComponent
{
    /// <summary>Degrees for each unit.</summary>
    const float sensitivity = 0.6f;

    /// <summary>How fast the turn dies away.</summary>
    const float dragDeceleration = 5;

    /// <summary>Degrees in a second below which he stands still.</summary>
    const float Still = 2;

    Character? _target;

    /// <summary>As he stood before, and as he was left: whoever else has turned him since is right.</summary>
    Quaternion idealRotation, _left;

    /// <summary>What the drag has moved since the last frame; none while nobody drags him.</summary>
    float? dragGestures;
    float angularVelocity;
    string _scene = "";

    /// <summary>Where the drag went first; the rest of it does the same.</summary>
    public static eDragDirection direction { get; private set; }

    public bool Dragging => dragGestures != null;

    protected override void Enabled()
    {
        TouchDispatcher.onDrag += OnDrag;
        TouchDispatcher.onPress += OnPressScreen;
    }

    protected override void Disabled()
    {
        TouchDispatcher.onDrag -= OnDrag;
        TouchDispatcher.onPress -= OnPressScreen;
        OnDragEnd();
    }

    protected override void EachFrame()
    {
        if (_target is not { isGone: false } boxer || Clock.delta <= 0)
            return;

        if (_scene != GameManager.curSceneName || boxer.transform.localRotation != _left)
        {
            // On the next screen he stands as he should.
            if (boxer.transform.localRotation == _left)
                boxer.transform.localRotation = idealRotation;
            (_target, angularVelocity, dragGestures) = (null, 0, null);
            return;
        }

        angularVelocity = dragGestures is { } way and not 0 ? way / Clock.delta : angularVelocity * Math.Max(0, 1 - (dragDeceleration * Clock.delta));
        if (Dragging)
            dragGestures = 0;
        if (Math.Abs(angularVelocity) < Still)
            return;

        boxer.transform.localRotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitY, angularVelocity * Clock.delta * MathF.PI / 180);
        _left = boxer.transform.localRotation;
    }

    /// <summary>No widget lies there, or only the one that lets him be clicked.</summary>
    internal static bool IsFree(SceneObject? touched) => touched is null or { tag: "Boxer" };

    void OnPressScreen(SceneObject? pressed, bool isDown) => OnDragEnd();

    void OnDrag(SceneObject? touched, Vector2 way)
    {
        if (direction == eDragDirection.INVALID && TouchDispatcher.current is { total: var total })
            direction = Math.Abs(total.X) >= Math.Abs(total.Y) ? eDragDirection.HORIZONTAL : eDragDirection.VERTICAL;
        if (!IsFree(touched) || GameManager.IsFightMode || GameManager.player.OrNull() is not { } boxer)
            return;

        TouchDispatcher.current?.clickMode = ClickMode.WhenNotMoved;
        if (direction != eDragDirection.HORIZONTAL)
            return;
        if (_target != boxer)
        {
            _target = boxer;
            _scene = GameManager.curSceneName;
            idealRotation = boxer.transform.localRotation;
            _left = boxer.transform.localRotation;
        }

        dragGestures = (dragGestures ?? 0) - (way.X * sensitivity * (ScreenRoot.all is [var screen, ..] ? screen.pixelSize : 1));
    }

    void OnDragEnd() => (direction, dragGestures) = (eDragDirection.INVALID, null);
}
