namespace Game.Features.Characters;

/// <summary>A face to choose.</summary>
public sealed class UICostumePickerItem : SceneComponent
{
    Action<UICostumePickerItem>? _onClick;

    public UISprite? icon;
    public UILabel? caption;

    /// <summary>Seen while this face is chosen.</summary>
    public SceneObject highlight = null!;

    public CostumeItemData? Item { get; private set; }

    public void SetItemData(CostumeItemData row)
    {
        Item = row;
        caption?.text = StringTable.Instance.GetItem($"Common_FACE_Name_{row.itemID}");
    }

    public void SetSelectState(bool on) => highlight.active = on;

    public void AddClickListener(Action<UICostumePickerItem> callback) => _onClick = callback;

    public void OnSelectCostume() => _onClick?.Invoke(this);
}
