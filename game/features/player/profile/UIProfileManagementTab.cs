namespace Game.Features.Player.Profile;

/// <summary>Leads to the things of one kind.</summary>
/// <param name="TextKey_Enabled">What stands there while it is chosen.</param>
/// <param name="OnClick_Selected">Also told whether the page is to be made anew.</param>
public sealed record UIProfileManagementTabViewModel(
    eProfileManagementType Type, string TextKey_Enabled, string TextKey_Disabled, Action<eProfileManagementType, bool> OnClick_Selected);

public sealed class UIProfileManagementTab : SceneComponent
{
    UIProfileManagementTabViewModel? _vm;

    public UILabel _text = null!;
    public SceneObject _selectObject = null!;

    /// <summary>Something on its page is new.</summary>
    public UINotificationIcon _newIcon = null!;

    /// <summary>Of the caption, on the light ground and on the dark one.</summary>
    public Color ink, light;

    public void Set(UIProfileManagementTabViewModel vm)
    {
        _vm = vm;
        sceneObject.active = true;
        _newIcon.Format($"{vm.Type}".ToUpperInvariant());
        SetFocus(eProfileManagementType.None);
    }

    public void SetFocus(eProfileManagementType type)
    {
        if (_vm == null)
            return;
        var isChosen = _selectObject.active = type == _vm.Type;
        _text.SetTextWithId(isChosen ? _vm.TextKey_Enabled : _vm.TextKey_Disabled);
        _text.color = isChosen ? light : ink;
        _newIcon.Refresh();
    }

    public void OnClick_Select() => _vm?.OnClick_Selected(_vm.Type, false);
}
