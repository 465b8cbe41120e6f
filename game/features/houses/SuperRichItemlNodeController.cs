namespace Game.Features.Houses;

/// <summary>Stands in each house and brings the car and the servant that its owner shows, or what he has just bought.</summary>
public sealed class SuperRichItemlNodeController : SceneComponent
{
    readonly Dictionary<eSuperRichType, (int id, SceneObject? model)> _shown = [];

    /// <summary>Where the servant waits.</summary>
    public SceneObject servantPlace = null!;

    protected override void Enabled()
    {
        SuperRichManager.onChangeSlot += Refresh;
        Refresh();
    }

    protected override void Disabled() => SuperRichManager.onChangeSlot -= Refresh;

    void Refresh()
    {
        var slot = SuperRichManager.Instance.purchaseSuperRich ?? SuperRichManager.Instance.GetMyEquipData();
        Show(eSuperRichType.VEHICLE, slot.equipped_vehicle_item_id, row => row.VehicleModel, transform);
        Show(eSuperRichType.STAFF, slot.equipped_staff_item_id, row => row.Resource, servantPlace.transform);
    }

    void Show(eSuperRichType type, int id, Func<SuperRichData, string> modelOf, Transform place)
    {
        if (_shown.TryGetValue(type, out var shown) && shown.id == id)
            return;

        shown.model.OrNull()?.Destroy();
        var model = SuperRichTable.Instance.GetSuperRichData(id) is { } row && modelOf(row) is { Length: > 0 } path ? AssetLoader.Load<SceneObject>(path)?.Copy(place, path) : null;
        _shown[type] = (id, model);
    }
}
