namespace Game.Features.Player.Profile;

/// <summary>A picture, a frame or a style of the name, to choose from.</summary>
public sealed class UIProfileManagementListItem : SceneComponent
{
    UIProfileManagementListItemViewModel? _vm;
    Action<UIProfileManagementListItemViewModel>? _onSelect;

    public SceneObject _equiped = null!, _selected = null!, _locked = null!;

    /// <summary>Seen where neither a frame nor a style is.</summary>
    public SceneObject _none = null!;
    public UINotificationIcon _newMark = null!;
    public UIProfileIcon _icon = null!;
    public UILabelGradient _sample = null!;

    public void Set(UIProfileManagementListItemViewModel vm, Action<UIProfileManagementListItemViewModel> onSelect)
    {
        (_vm, _onSelect, sceneObject.name) = (vm, onSelect, $"{vm.ItemID}");
        (_equiped.active, _selected.active, _locked.active) = (vm.IsEquiped, false, !vm.IsOwn);
        _none.active = vm is { Category: GameItemCategory.FRAME, ItemID: 0 };

        _icon.sceneObject.active = vm.Category != GameItemCategory.NICKNAME && vm.ItemID > 0;
        if (vm.Category == GameItemCategory.FRAME)
            _icon.SetFrameNoUrl(vm.FRAME_ICON_NAME);
        else
        {
            vm.SetProfileIcon(_icon);
            vm.SetFrameIcon(_icon);
        }

        _sample.sceneObject.active = vm.Category == GameItemCategory.NICKNAME;
        _sample.text = StringTable.Instance.GetItem("Popup_ProfileManagement_Sample");
        vm.SetNickNameLabel(_sample);

        _newMark.Format(vm.Category, vm.ItemID);
        _newMark.Refresh();
    }

    public void UpdateFocus(int selectedItemID) => _selected.active = _vm?.ItemID == selectedItemID;

    public void OnClick_Select()
    {
        if (_vm != null)
            _onSelect?.Invoke(_vm);
    }
}
