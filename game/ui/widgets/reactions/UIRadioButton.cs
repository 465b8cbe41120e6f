namespace Velmora.UI;

/// <summary>One of a group of buttons, of which one is pressed.</summary>
public sealed class UIRadioButton : SceneComponent
{
    public const int INVALID_INDEX = -1;

    UIRadioButtonGroup? _group;
    int _index = INVALID_INDEX;

    public UICustomButton? _button;

    /// <summary>Seen while it is pressed, and while it is not.</summary>
    public List<SceneObject> _onObjects = [], _offObjects = [];

    public void Init(int index)
    {
        if (index >= 0)
            _index = index;
    }

    public void SetPress() => Show(true);

    public void SetRelease() => Show(false);

    /// <summary>Bound to the button.</summary>
    public void OnClickButton()
    {
        if (_index >= 0)
            (_group ??= sceneObject.GetAbove<UIRadioButtonGroup>())?.OnClickButton(_index);
    }

    void Show(bool pressed)
    {
        (_button ??= sceneObject.Get<UICustomButton>())?.SetState(pressed ? ButtonState.Pressed : ButtonState.Normal, instant: true);
        foreach (var one in _onObjects)
            one.OrNull()?.active = pressed;
        foreach (var one in _offObjects)
            one.OrNull()?.active = !pressed;
    }
}

/// <summary>Keeps one of its buttons pressed, and makes new ones from a template.</summary>
public sealed class UIRadioButtonGroup : SceneComponent
{
    public UIRadioButton? _radioButtonTemplate;
    public Transform? _buttonParent;
    public List<UIRadioButton> _buttons = [];
    public EventList onClick = new();

    public event Action<int>? onClickButton;

    public Transform ButtonParent => _buttonParent.OrNull() ?? transform;

    /// <summary>−1 without a template.</summary>
    public int AddButton(out UIRadioButton? radioButton)
    {
        radioButton = _radioButtonTemplate.OrNull()?.sceneObject.Copy(ButtonParent).Get<UIRadioButton>();
        if (radioButton == null)
            return UIRadioButton.INVALID_INDEX;

        _buttons.Add(radioButton);
        radioButton.sceneObject.active = true;
        radioButton.Init(_buttons.Count - 1);
        return _buttons.Count - 1;
    }

    /// <summary>An index outside the group releases all.</summary>
    public void OnClickButton(int index)
    {
        onClickButton?.Invoke(index);
        onClick.Run();
        for (var i = 0; i < _buttons.Count; i++)
        {
            if (i == index)
                _buttons[i].OrNull()?.SetPress();
            else
                _buttons[i].OrNull()?.SetRelease();
        }
    }

    protected override void Created()
    {
        for (var i = 0; i < _buttons.Count; i++)
            _buttons[i].Init(i);
    }
}
