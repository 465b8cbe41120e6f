namespace Game.Features.Training.Sponsors;

/// <summary>All gear of a sponsor's brand. What the player ever had is in colour and shows his best piece of the line.</summary>
public sealed class UISponsorDetail_Collection : SceneComponent
{
    /// <summary>What the player has of each line.</summary>
    readonly GearItemTemplateMenu _owned = new() { SortRepresentativeItem = GearItemTemplateMenu.SortRepresentativeItemDefault };

    SponsorDataGroup? _sponsorDataGroup;
    List<(GearItemData Gear, bool IsKnown)> _items = [];

    public UIRecyclingScrollView _grid = null!;
    public UILabelHelper _labelCount = null!;

    public void Init(SponsorDataGroup sponsorDataGroup)
    {
        _sponsorDataGroup = sponsorDataGroup;
        RefreshGearCollections();
    }

    void RefreshGearCollections()
    {
        var lines = GearItemTable.Instance.GearItemDataDictionaryWithUniqueUpgradeID
            .Where(line => line.Value[0].brandtype == _sponsorDataGroup!.BrandType && line.Value[0].VIPCollectID == _sponsorDataGroup.VipId).ToDictionary();
        _owned.Refresh(lines, _ => false);
        _items = [.. lines.Values.OrderBy(grades => grades[0].premiumGear != PremiumGearType.Premium).ThenBy(grades => grades[0].gearItemType).ThenBy(grades => Order(grades[0]))
            .Select(GetTargetGearItemData)];
        _labelCount.DoRefresh([_items.Count(item => item.IsKnown), _items.Count]);
        _grid.Initialization(_items.Count, Fill);
    }

    /// <summary>The newest first; only Mega Punch's gloves stand in the order in which they were made.</summary>
    static int Order(GearItemData gear) =>
        gear is { brandtype: GearBrandType.MegapunchBrand, gearItemType: GearItemType.GLOVE } ? gear.UniqueUpgradeID : -gear.UniqueUpgradeID;

    /// <summary>The best grade that he ever had, else the one in which the line begins.</summary>
    static (GearItemData Gear, bool IsKnown) GetTargetGearItemData(List<GearItemData> grades)
    {
        var known = grades.Where(row => QuorinsInventory.IsPurchasedItem(row.itemID)).MaxBy(row => row.rarity);
        return (known ?? grades.Find(row => row.rarity == row.OriginRarity) ?? grades[0], known != null);
    }

    void Fill(UIRecyclingListItem entry, int index)
    {
        if (entry.GetComponent<UIGearListItem>() is not { } tile || index >= _items.Count)
            return;

        var (gear, isKnown) = _items[index];
        var best = _owned.templateAndInstances.Where(line => line.Key.UniqueUpgradeID == gear.UniqueUpgradeID).SelectMany(line => line.Value).FirstOrDefault();
        if (best != null)
            tile.Init(best, 0, 1, showWearer: false, null);
        else
            tile.Init(gear, 0);
        tile.SetGrey(!isKnown);
        tile.onClick = _ => UIPopupShortcut.ShowGearDetailPopup(gear.itemID, UIGearDetailPopup.eFlowType.Sponsor);
    }
}
