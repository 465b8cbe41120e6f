namespace Game.Features.Clans.Battle;

/// <summary>What the player could drive to a battle: a vehicle of his clan, or a car of his own.</summary>
public sealed class ClanBattleSelectVehicleListItemViewModel
{
    public ClanBattleSelectVehicleListItemViewModel(ClanVehicle vehicle, string mark) =>
        (index, vehiclePath, clanMarkPath, vehicleName, isSelestAble) = (vehicle.ID, vehicle.Icon, mark, vehicle.Name, !ClanManager.instance.IsClanVehicleLocked(vehicle));

    public ClanBattleSelectVehicleListItemViewModel(SuperRichData car) =>
        (index, vehiclePath, vehicleName, isSelestAble) = (car.Id, car.Icon, car.Name, SuperRichManager.Instance.IsOwnSuperRich(car.Id));

    public int index { get; }

    public string vehiclePath { get; }

    /// <summary>Empty for a car of his own.</summary>
    public string clanMarkPath { get; } = "";

    /// <summary>The key of the text.</summary>
    public string vehicleName { get; }

    /// <summary>The clan has earned it, or he has bought it.</summary>
    public bool isSelestAble { get; }
}
