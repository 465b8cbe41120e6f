namespace Velmora.UI;

/// <summary>Keeps one of its buttons pressed, and makes new ones from a template.</summary>
public sealed class UIRadioButtonGroup : SceneComponent
{
    public UIRadioButton? _radioButtonTemplate;
    public Transform? _buttonParent;
    public List<UIRadioButton> _buttons = [];
    public EventList onClick = new();

    /// <summary>An index outside the group releases all.</summary>
    public void OnClickButton(int index)
    {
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
