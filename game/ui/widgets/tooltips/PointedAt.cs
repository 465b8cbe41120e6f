namespace Game.UI.Widgets.Tooltips;

/// <summary>Something tells more of itself while it is pressed, or while the mouse rests on it.</summary>
public sealed class PointedAt : SceneComponent
{
    const float Rest = 0.4f;

    Routine? _waits;
    bool _isOpen;

    /// <summary>What it says when nobody else has more to tell.</summary>
    public string text = "";

    /// <summary>A click means something else: only who rests on it, pressed or not, is told.</summary>
    public bool isClicked;

    [Runtime] public Action? onOpen { get; set; }
    [Runtime] public Action? onClose { get; set; }

    protected override void Disabled() => Close();

    void OnPress(bool isPressed)
    {
        if (isPressed && isClicked)
            OnHover(true);
        else if (isPressed)
            Open();
        else
            Close();
    }

    void OnHover(bool isOver)
    {
        StopRoutine(_waits);
        if (isOver)
            _waits = StartRoutine(Wait());
        else
            Close();
    }

    IEnumerator Wait()
    {
        yield return new WaitFor.RealSeconds(Rest);
        Open();
    }

    void Open()
    {
        _isOpen = true;
        if (onOpen != null)
            onOpen();
        else if (text.Length > 0)
            UICommonSimpleToolTip.Show(sceneObject, text);
    }

    void Close()
    {
        StopRoutine(_waits);
        if (_isOpen && onOpen == null)
            UICommonSimpleToolTip.Hide();
        else if (_isOpen)
            onClose?.Invoke();
        _isOpen = false;
    }
}
