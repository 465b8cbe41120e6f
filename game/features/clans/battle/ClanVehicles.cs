namespace Game.Features.Clans.Battle;

/// <summary>What somebody drives to a battle: a vehicle of his clan, or a car of his own.</summary>
public sealed record VehicleLook(int Id, string Icon, string Name, bool IsOfClan, bool IsOwned);

public static class ClanVehicles
{
    public static VehicleLook? Find(int id) => ClanVehicleTable.Instance.clan_vehicle_data.GetValueOrDefault(id) is { } vehicle ? Look(vehicle)
        : SuperRichTable.Instance.GetSuperRichData(id) is { } car ? Look(car) : null;

    /// <summary>Everything that a player can drive to a battle, what he has first.</summary>
    public static List<VehicleLook> All =>
    [
        .. ClanVehicleTable.Instance.clan_vehicle_data.Values.Select(Look)
            .Concat(SuperRichTable.Items.Values.Where(row => row.Category == eSuperRichType.VEHICLE && (row.IsActive || SuperRichManager.Instance.IsOwnSuperRich(row.Id))).Select(Look))
            .OrderByDescending(vehicle => vehicle.IsOwned).ThenByDescending(vehicle => vehicle.IsOfClan).ThenBy(vehicle => vehicle.Id),
    ];

    static VehicleLook Look(ClanVehicle vehicle) => new(vehicle.ID, vehicle.Icon, vehicle.Name, true, !ClanManager.instance.IsClanVehicleLocked(vehicle));

    static VehicleLook Look(SuperRichData car) => new(car.Id, car.Icon, car.Name, false, SuperRichManager.Instance.IsOwnSuperRich(car.Id));
}
