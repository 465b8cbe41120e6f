namespace QuorinsKit;

/// <summary>What is there. The static questions can be asked at any time; before the login the answer is nothing.</summary>
public sealed partial class QuorinsInventory
{
    /// <summary>How much of an item the player has: the height of the stacks, or the number of pieces.</summary>
    public static int GetItemCount(int itemID)
    {
        if (!Available)
            return 0;

        return GameItemTable.Instance.GetItemData(itemID)?.category is GameItemCategory.CONSUME or GameItemCategory.MATERIAL
            ? Instance.Owned(itemID).OfType<InventoryItem>().Sum(item => item.ItemValue)
            : Instance._ItemTable.GetValueOrDefault(itemID)?.Count ?? 0;
    }

    public static int GetItemCount(GameItemCategory category) => GetItems(category)?.Count ?? 0;

    public static int GetItemCount(ConsumeType type) => FindAll(type)?.Sum(CountOf) ?? 0;

    public static bool IsOwnItem(int itemID) => GetItemCount(itemID) > 0;

    public static bool IsOwnItem(GameItemCategory category, long sn) => GetItem(category, sn) is GearItem;

    public static bool IsOwnItem(IEnumerable<int> itemIDs) => itemIDs.All(IsOwnItem);

    public static GameItem? Find(int itemID) => Available ? Instance.Owned(itemID).FirstOrDefault() : null;

    /// <summary>None when the player has none.</summary>
    public static List<GameItem>? FindAll(int itemID) => Available && Instance.Owned(itemID).ToList() is { Count: > 0 } items ? items : null;

    public static List<InventoryItem>? FindAll(ConsumeType type) => GetItems(GameItemCategory.CONSUME) is { Count: > 0 } items
        ? [.. items.OfType<InventoryItem>().Where(item => GameItemTable.Instance.GetConsumeItem(item.id)?.consumeType == type)]
        : null;

    public static GameItem? GetItem(GameItemCategory category, long sn) => Available ? Instance.GetContainer(category).Find(sn) : null;

    /// <summary>The inventory's own list: sorting it sorts the inventory.</summary>
    public static List<GameItem>? GetItems(GameItemCategory category) => Available ? Instance.GetContainer(category).items : null;

    public static List<GearItem> GetOwnedGearAll() => [.. (GetItems(GameItemCategory.GEAR) ?? []).OfType<GearItem>()];

    public static List<GearItem> GetOwnedGears(int gearItemId) => GetOwnedGears(gear => gear.id == gearItemId);

    public static List<GearItem> GetOwnedGears(Predicate<GearItem> filter) => GetOwnedGearAll().FindAll(filter);

    /// <summary>Whether the player ever had the item.</summary>
    public static bool IsPurchasedItem(int itemID) => Available && Instance._PurchasedItems.Contains(itemID);

    /// <summary>All that the player ever had.</summary>
    public static List<int>? GetPurchasedGloves() => Available ? [.. Instance._PurchasedItems] : null;

    /// <summary>Things that run out, the last one first.</summary>
    public static List<InventoryItem>? GetTimeLimitItems() => Available
        ? [.. Instance._container.Values.SelectMany(c => c.items).OfType<InventoryItem>().Where(IsTimeLimit).OrderByDescending(i => i.ExpireDateTime)]
        : null;

    public static bool IsTimeLimit(InventoryItem? item) => item != null && item.ExpireDateTime != DateTime.MaxValue && item.ExpireDateTime != default;

    public static bool IsExpired(InventoryItem? item) => IsTimeLimit(item) && item!.ExpireDateTime < CommonUtil.UTCNow;

    /// <summary>Never negative.</summary>
    public static TimeSpan GetRemainTime(InventoryItem? item) =>
        item != null && CommonUtil.GetRemainTime(item.ExpireDateTime) is { Ticks: > 0 } left ? left : TimeSpan.Zero;

    public List<int> GetNewGearItems() => _newGearItems;

    public List<int> GetBeforePurchasedItems() => _beforePurchasedItems;

    /// <summary>Serials of the gear that can become this one.</summary>
    public IReadOnlyCollection<long>? GetUpgradable(int gearItemId) => upgradableItems.GetValueOrDefault(gearItemId);

    public bool IsExistUpgradable(int gearItemId) => GetUpgradable(gearItemId) is { Count: > 0 };

    public List<GearItem>? GetUpgradableItems(int gearItemId) =>
        GetUpgradable(gearItemId)?.Select(GetContainer(GameItemCategory.GEAR).Find).OfType<GearItem>().ToList();

    IEnumerable<GameItem> Owned(int itemID) => _ItemTable.GetValueOrDefault(itemID)?.Select(sn => GetContainer(itemID)?.Find(sn)).OfType<GameItem>() ?? [];
}
