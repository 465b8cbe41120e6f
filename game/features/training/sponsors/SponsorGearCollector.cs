namespace Game.Features.Training.Sponsors;

/// <summary>All lines of gear that belong to a sponsor.</summary>
public sealed class SponsorGearCollector
{
    List<CollectionData> _collectionDatas = [];

    public IReadOnlyList<CollectionData> Collections => _collectionDatas;

    /// <param name="gearLines">Of all brands, by their ids: the grades of each.</param>
    /// <param name="comparison">Which of two lines comes first, by the grades in which they begin.</param>
    public void Init(SponsorDataGroup sponsor, IEnumerable<KeyValuePair<int, List<GearItemData>>> gearLines, Comparison<GearItemData> comparison)
    {
        _collectionDatas = [.. gearLines.Where(line => line.Value[0].brandtype == sponsor.BrandType && line.Value[0].VIPCollectID == sponsor.VipId)
            .Select(line => new CollectionData(line.Key, [.. line.Value.OrderBy(row => row.rarity)]))];
        _collectionDatas.Sort((a, b) => comparison(a.Grades[0], b.Grades[0]));
    }

    /// <summary>One design in all its grades, upwards.</summary>
    public sealed record CollectionData(int UniqueId, List<GearItemData> Grades);
}
