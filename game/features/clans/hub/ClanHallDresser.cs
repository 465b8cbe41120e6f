namespace Game.Features.Clans.Hub;

/// <summary>Parks the vehicles of the clan on the stands of its hall.</summary>
public sealed class ClanHallDresser : SceneComponent
{
    protected override void Started() => Dress();

    /// <summary>Again after the clan is loaded; what stands there already stays.</summary>
    public void Dress()
    {
        foreach (var kind in ClanManager.instance.RetainedClanVehicleList.OrderBy(vehicle => vehicle.order).GroupBy(vehicle => vehicle.ModelType))
            foreach (var (stand, vehicle) in transform.Where(place => place.sceneObject.name.StartsWith(kind.Key, StringComparison.OrdinalIgnoreCase)).Zip(kind))
                if (stand.Find(vehicle.Name) == null)
                    stand.AttatchObject(vehicle.Vehicle_Model)?.name = vehicle.Name;
    }
}
