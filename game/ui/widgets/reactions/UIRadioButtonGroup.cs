namespace Velmora.UI;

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
