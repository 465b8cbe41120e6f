namespace Game.Features.Clans.Hub;

/// <summary>Parks the vehicles of the clan on the stands of its hall, and sets up what comes with its level.</summary>
public sealed class ClanHallDresser : SceneComponent
{
    protected override void Started() => Dress();

    /// <summary>Again after the clan is loaded; what stands there already stays.</summary>
    public void Dress()
    {
        InitVehicle();
        foreach (var kind in ClanProductionTable.Instance.PiecesAt(ClanManager.instance.GetClanSponTypeToLevel(ClanSponsorType.QVRA)).GroupBy(piece => piece.Model_Type))
            foreach (var (stand, piece) in StandsOf(kind.Key).Zip(kind))
                Place(stand, piece.resource, $"{piece.ID}");
    }

    void InitVehicle()
    {
        foreach (var kind in ClanManager.instance.RetainedClanVehicleList.OrderBy(vehicle => vehicle.order).GroupBy(vehicle => vehicle.ModelType))
            foreach (var (stand, vehicle) in StandsOf(kind.Key).Zip(kind))
                Place(stand, vehicle.Vehicle_Model, vehicle.Name);
    }

    IEnumerable<Transform> StandsOf(string kind) => transform.Where(place => place.sceneObject.name.StartsWith(kind, StringComparison.OrdinalIgnoreCase));

    /// <summary>Whatever else stands there has moved on to another stand: the clan has earned something that comes before it.</summary>
    static void Place(Transform stand, string model, string name)
    {
        if (stand.Find(name) != null)
            return;

        foreach (var other in stand)
            other.sceneObject.Destroy();
        stand.AttatchObject(model)?.name = name;
    }
}
