namespace Game.Features.Player.Profile;

/// <summary>A picture, a frame or a style of the name, to choose from.</summary>
public sealed class UIProfileManagementListItem : SceneComponent
{
    ProfileManagementDataBase? _item;
    Action<ProfileManagementDataBase>? _onSelect;

    public SceneObject _equiped = null!, _selected = null!, _locked = null!;

    /// <summary>Seen where neither a frame nor a style is.</summary>
    public SceneObject _none = null!;
    public UINotificationIcon _newMark = null!;
    public UIProfileIcon _icon = null!;
    public UILabelGradient _sample = null!;

    public void Set(ProfileManagementDataBase item, bool isChosen, Action<ProfileManagementDataBase> onSelect)
    {
        (_item, _onSelect, sceneObject.name) = (item, onSelect, $"{item.ItemID}");
        (_equiped.active, _selected.active, _locked.active) = (item.IsEquiped, isChosen, !item.IsOwn);
        _none.active = item == ProfileManagementDataNone.Frame;

        _icon.sceneObject.active = item is ProfileManagementDataProfile or ProfileManagementDataFrame;
        if (item is ProfileManagementDataProfile picture)
        {
            _icon.SetProfileIcon(picture.IconName);
            _icon.ApplyFrameStyle(0);
        }
        else if (item is ProfileManagementDataFrame frame)
            _icon.SetFrameNoUrl(frame.IconName);

        _sample.sceneObject.active = item.Category == GameItemCategory.NICKNAME;
        _sample.text = StringTable.Instance.GetItem("Popup_ProfileManagement_Sample");
        _sample.ApplyNickNameStyle(item.ItemID);

        _newMark.Format(item.Category, item.ItemID);
        _newMark.Refresh();
    }

    public void OnClick_Select()
    {
        if (_item is { } item)
            _onSelect?.Invoke(item);
    }
}
