namespace Game.Features.Boxers.Creation;

/// <summary>One face to choose.</summary>
public sealed class UICostumePickerItem : SceneComponent
{
    Action<UICostumePickerItem> _onClick = static _ => { };

    public UISprite _icon = null!;

    /// <summary>Shows that it is the chosen one.</summary>
    public SceneObject? _highlight;

    [Runtime] public CostumeItemData? Item { get; private set; }

    public void SetItemData(CostumeItemData row)
    {
        Item = row;
        _icon.spriteName = row.iconName;
    }

    public void SetSelectState(bool on) => _highlight?.active = on;

    public void AddClickListener(Action<UICostumePickerItem> callback) => _onClick = callback;

    public void OnSelectCostume() => _onClick(this);
}
