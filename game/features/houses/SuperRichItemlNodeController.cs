namespace Game.Features.Houses;

/// <summary>Stands in each house and brings the car that its owner shows, or the one that he has just bought.</summary>
public sealed class SuperRichItemlNodeController : SceneComponent
{
    SceneObject? _vehicle;
    int _shown;

    protected override void Enabled()
    {
        SuperRichManager.onChangeSlot += Refresh;
        Refresh();
    }

    protected override void Disabled() => SuperRichManager.onChangeSlot -= Refresh;

    void Refresh()
    {
        var slot = SuperRichManager.Instance.purchaseSuperRich ?? SuperRichManager.Instance.GetMyEquipData();
        if (_shown == slot.equipped_vehicle_item_id)
            return;

        _shown = slot.equipped_vehicle_item_id;
        _vehicle?.Destroy();
        _vehicle = SuperRichTable.Instance.GetSuperRichData(_shown) is { VehicleModel.Length: > 0 } row
            ? AssetLoader.Load<SceneObject>(row.VehicleModel)?.Copy(transform, row.VehicleModel) : null;
    }
}
