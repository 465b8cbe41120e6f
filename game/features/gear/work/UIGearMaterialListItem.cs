namespace Game.Features.Gear.Work;

/// <summary>A material in a list, with how many of it the player has.</summary>
public sealed class UIGearMaterialListItem : SceneComponent
{
    /// <summary>Longer numbers don't fit on a tile.</summary>
    const int MostShown = 999;

    Action<GearMaterialData>? _onClick;
    GearMaterialData? _currentGearMaterialData;

    public UIGearMaterial _gearMaterial = null!;
    public SceneObject _selectedImageObject = null!;
    public UICommonToolTipHelper _about = null!;

    [Runtime]
    public bool IS_LIST_ITEM_SELECTED
    {
        get => _selectedImageObject.active;
        set => _selectedImageObject.active = value;
    }

    public void SetGearMaterialInfo(GearMaterialData row, int count, Action<GearMaterialData>? callback)
    {
        (_currentGearMaterialData, _onClick) = (row, callback);
        sceneObject.name = $"Material{row.itemID}";
        _gearMaterial.Set(row, null);
        _gearMaterial.UpdateItemCount(count);
        if (count > MostShown)
            _gearMaterial._materialItemCount?.Text = $"{MostShown}+";
        IS_LIST_ITEM_SELECTED = false;
    }

    protected override void Created() => _about.Explain(() => _currentGearMaterialData);

    public void OnClickListItem()
    {
        if (_currentGearMaterialData != null)
            _onClick?.Invoke(_currentGearMaterialData);
    }
}
