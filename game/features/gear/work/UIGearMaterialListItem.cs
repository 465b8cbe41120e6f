namespace Game.Features.Gear.Work;

/// <summary>A material in a list, with how many of it the player has.</summary>
public sealed class UIGearMaterialListItem : SceneComponent
{
    /// <summary>Longer numbers don't fit on a tile.</summary>
    const int MostShown = 999;

    Action<GearMaterialData>? _onClick;
    GearMaterialData? _currentGearMaterialData;
    int _currentMaterialItemCount;

    public UIGearMaterial _gearMaterial = null!;
    public SceneObject _selectedImageObject = null!;

    /// <summary>Lies over what the player has none of.</summary>
    public SceneObject _dimmedObj = null!;
    public UICommonToolTipHelper _about = null!;

    [Runtime]
    public bool IS_LIST_ITEM_SELECTED
    {
        get => _selectedImageObject.active;
        set => _selectedImageObject.active = value;
    }

    public void SetGearMaterialInfo(GearMaterialData row, int count, Action<GearMaterialData>? callback)
    {
        (_currentGearMaterialData, _currentMaterialItemCount) = (row, count);
        SetOnClickEvent(callback);
        sceneObject.name = $"Material{row.itemID}";
        _gearMaterial.Set(row, null);
        _gearMaterial.UpdateItemCount(count);
        if (count > MostShown)
            _gearMaterial._materialItemCount?.Text = $"{MostShown}+";
        _dimmedObj.active = _currentMaterialItemCount == 0;
        IS_LIST_ITEM_SELECTED = false;
    }

    void SetOnClickEvent(Action<GearMaterialData>? callback) => _onClick = callback;

    protected override void Created() => _about.Explain(() => _currentGearMaterialData);

    public void OnClickListItem()
    {
        if (_currentGearMaterialData != null)
            _onClick?.Invoke(_currentGearMaterialData);
    }
}
