namespace Game.Features.Player.Pages;

/// <summary>What a boxer wears of one kind. Its name stands there while that is nothing.</summary>
public sealed class UIProfileCostumeItem : SceneComponent
{
    Action<CostumeItemData>? _onSelect;

    public UICostumeItem _costume = null!;
    public UILabelHelper _category = null!;
    public SceneObject _highlight = null!;

    public CostumeItemData? costumeItemData { get; private set; }

    public void Initialization(CostumeType type, CostumeItemData? costume, Action<CostumeItemData> onSelect)
    {
        (costumeItemData, _onSelect) = (costume, onSelect);
        _costume.sceneObject.active = costume != null;
        if (costume != null)
            _costume.Set(0, costume, type);
        _category.DoRefresh([StringTable.Instance.GetItem($"Common_Costume_{type}")]);
        SetHighlight(false);
    }

    public void OnCostumeClick()
    {
        if (costumeItemData != null)
            _onSelect?.Invoke(costumeItemData);
    }

    public void SetHighlight(bool on) => _highlight.active = on;
}
