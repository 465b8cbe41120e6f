namespace Game.Features.Houses;

/// <summary>Stands in each house and brings the car and the servant that its owner shows, or what he has just bought.</summary>
public sealed class SuperRichItemlNodeController : SceneComponent
{
    readonly Dictionary<eSuperRichType, (int id, SceneObject? model)> _shown = [];

    /// <summary>Where the servant waits.</summary>
    public SceneObject servantPlace = null!;

    /// <summary>Shows what somebody else owns; without him, what the player does.</summary>
    public void InitSuperrichItems(SuperRichSlot? owner)
    {
        SuperRichManager.onChangeSlot -= RefreshObj;
        InitSuperrichVehicleItemNode(SuperRichManager.GetShown(owner, eSuperRichType.VEHICLE));
        InitSuperrichNPCItemNode(SuperRichManager.GetShown(owner, eSuperRichType.STAFF));
    }

    protected override void Enabled()
    {
        SuperRichManager.onChangeSlot += RefreshObj;
        RefreshObj();
    }

    protected override void Disabled() => SuperRichManager.onChangeSlot -= RefreshObj;

    void RefreshObj()
    {
        var slot = SuperRichManager.Instance.purchaseSuperRich ?? SuperRichManager.Instance.GetMyEquipData();
        InitSuperrichVehicleItemNode(SuperRichTable.Instance.GetSuperRichData(slot.equipped_vehicle_item_id));
        InitSuperrichNPCItemNode(SuperRichTable.Instance.GetSuperRichData(slot.equipped_staff_item_id));
    }

    void InitSuperrichVehicleItemNode(SuperRichData? vehicle) => Show(eSuperRichType.VEHICLE, vehicle, vehicle?.VehicleModel, transform);

    void InitSuperrichNPCItemNode(SuperRichData? servant) => Show(eSuperRichType.STAFF, servant, servant?.Resource, servantPlace.transform);

    void Show(eSuperRichType type, SuperRichData? item, string? model, Transform place)
    {
        var id = item?.Id ?? 0;
        if (_shown.TryGetValue(type, out var shown) && shown.id == id)
            return;

        shown.model.OrNull()?.Destroy();
        _shown[type] = (id, string.IsNullOrEmpty(model) ? null : AssetLoader.Load<SceneObject>(model)?.Copy(place, model));
    }
}
