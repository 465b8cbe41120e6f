namespace Game.Features.Training.Sponsors;

/// <summary>All gear of a sponsor's brand. What the player ever had is in colour, in the best grade that he had it.</summary>
public sealed class UISponsorDetail_Collection : SceneComponent
{
    const string COLLECT_COUNT_KEY = "Scene_SponsorDetail_CollectionTab_CollectionCnt";

    /// <summary>Lines of guards for health, which come before the others.</summary>
    const int HEALTH_ITEM_UNIQUE_ID_MIN = 2000, HEALTH_ITEM_UNIQUE_ID_MAX = 2999;

    readonly SponsorGearCollector _gearCollector = new();

    /// <summary>What the player has of each line.</summary>
    readonly GearItemTemplateMenu _owned = new() { SortRepresentativeItem = GearItemTemplateMenu.SortRepresentativeItemDefault };

    SponsorDataGroup? _sponsorDataGroup;
    List<(GearItemData Gear, bool IsKnown)> _items = [];

    public UIRecyclingScrollView _grid = null!;
    public UILabelHelper _labelCount = null!;

    /// <summary>A whole set waits to be paid.</summary>
    public SceneObject _waits = null!;

    public void Init(SponsorDataGroup sponsorDataGroup)
    {
        var isOther = _sponsorDataGroup != sponsorDataGroup;
        _sponsorDataGroup = sponsorDataGroup;
        RefreshGearCollections();
        if (isOther)
            _grid.ResetPosition();
    }

    /// <summary>The mark goes when all was taken.</summary>
    public void ShowWaiting(int sponsorId) => _waits.active = VipManager.IsWaiting(sponsorId);

    public void OnClickSets() => UIPopupUtil.ShowPopup(UISponsorSetPopup.NAME, new() { { UISponsorSetPopup.SPONSOR, _sponsorDataGroup?.VipId ?? 0 } });

    void RefreshGearCollections()
    {
        var lines = GearItemTable.Instance.GearItemDataDictionaryWithUniqueUpgradeID;
        _gearCollector.Init(_sponsorDataGroup!, lines, _sponsorDataGroup!.BrandType == GearBrandType.MegapunchBrand ? SortMegapunch : SortNormal);
        _owned.Refresh(_gearCollector.Collections.ToDictionary(line => line.UniqueId, line => line.Grades), _ => false);
        _items = [.. _gearCollector.Collections.Select(line => GetTargetGearItemData(line.Grades))];
        _labelCount.SetTextWithId(COLLECT_COUNT_KEY, [_items.Count(item => item.IsKnown), _items.Count]);
        _grid.Initialization(_items.Count, Fill);
    }

    /// <summary>The newest come first.</summary>
    static int SortNormal(GearItemData a, GearItemData b) => KindOf(a).CompareTo(KindOf(b)) is not 0 and var kind ? kind : b.UniqueUpgradeID.CompareTo(a.UniqueUpgradeID);

    /// <summary>His gloves stand in the order in which they were made.</summary>
    static int SortMegapunch(GearItemData a, GearItemData b) =>
        KindOf(a) == KindOf(b) && a.gearItemType == GearItemType.GLOVE ? a.UniqueUpgradeID.CompareTo(b.UniqueUpgradeID) : SortNormal(a, b);

    static (bool, GearItemType, bool) KindOf(GearItemData row) =>
        (row.premiumGear != PremiumGearType.Premium, row.gearItemType, row.UniqueUpgradeID is < HEALTH_ITEM_UNIQUE_ID_MIN or > HEALTH_ITEM_UNIQUE_ID_MAX);

    /// <summary>The best grade that he ever had, else the one in which the line begins.</summary>
    static (GearItemData Gear, bool IsKnown) GetTargetGearItemData(List<GearItemData> grades)
    {
        var known = grades.Where(row => QuorinsInventory.IsPurchasedItem(row.itemID)).MaxBy(row => row.rarity);
        return (known ?? grades.Find(row => row.rarity == row.OriginRarity) ?? grades[0], known != null);
    }

    void Fill(UIRecyclingListItem entry, int index)
    {
        if (entry.GetComponent<UISponsorCollectionListItem>() is not { } item || index >= _items.Count)
            return;

        var (gear, isKnown) = _items[index];
        item.Set(gear, _owned.templateAndInstances.Values.SelectMany(line => line).FirstOrDefault(piece => piece.id == gear.itemID), isKnown);
    }
}
