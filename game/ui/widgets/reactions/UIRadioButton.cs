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
        _onObjects.SafeSetActives(pressed);
        _offObjects.SafeSetActives(!pressed);
    }
}
