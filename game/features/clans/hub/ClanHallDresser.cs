namespace Game.Features.Clans.Hub;

/// <summary>Puts into a hall what its clan has: the emblem on the banners, and its vehicles on their stands.</summary>
public sealed class ClanHallDresser : SceneComponent
{
    /// <summary>A picture of an emblem is as wide as any other that is made of a texture.</summary>
    const float Width = 2.56f;

    protected override void Started() => Dress();

    /// <summary>Again after the clan is loaded; what stands there already stays.</summary>
    public void Dress()
    {
        var clan = ClanManager.instance;
        if (clan.clanInfo is { } info && AssetLoader.Load<Texture>(ClanManager.ClanMarkPath + info.SymbolMarkId) is { } mark)
            foreach (var banner in Places("Banner"))
                if (banner.Find("Mark")?.sceneObject.Get<SpriteRenderer>() is { } board)
                    board.sprite = new(mark, new(0, 0, mark.width, mark.height), new(0.5f), mark.width / Width);

        foreach (var kind in clan.RetainedClanVehicleList.GroupBy(vehicle => vehicle.ModelType))
            foreach (var (stand, vehicle) in Places(kind.Key).Zip(kind))
                if (stand.Find(vehicle.Name) == null)
                    stand.AttatchObject(vehicle.Vehicle_Model)?.name = vehicle.Name;
    }

    IEnumerable<Transform> Places(string name) => transform.Where(place => place.sceneObject.name.StartsWith(name, StringComparison.OrdinalIgnoreCase));
}
