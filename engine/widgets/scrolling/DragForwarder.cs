namespace Engine;

/// <summary>Passes touches on to the scroll view above. Cells without one don't scroll their list.</summary>
public sealed class DragForwarder : SceneComponent
{
    ScrollMotion? _pressed;

    /// <summary>Null: the nearest one above.</summary>
    public ScrollMotion? scrollView;

    ScrollMotion? Receiver => scrollView.OrNull() ?? sceneObject.GetAbove<ScrollMotion>();

    void OnPress(bool isPressed)
    {
        // The one that was pressed is let go, even if the cell moved to another list meanwhile.
        if (isPressed)
            _pressed = Receiver;
        _pressed.OrNull()?.Press(isPressed);
    }

    void OnDrag() => _pressed.OrNull()?.Drag();
    void OnScroll(float delta) => Receiver?.Scroll(delta);
}
