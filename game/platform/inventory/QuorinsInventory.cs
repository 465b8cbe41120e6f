namespace QuorinsKit;

/// <summary>
/// What the player owns: filled once after the login, then kept current by whoever reads an answer that brings, changes or
/// takes items. <c>Queries</c> answers what is there, <c>Catalog</c> keeps the counts that the inventory screen shows.
/// </summary>
public sealed partial class QuorinsInventory : QuorinsBase<QuorinsInventory>, IAnswerReader
{
    public static readonly IntentKey<List<ExperienceData>> PURCHASED_GEARS = new();
    public static readonly IntentKey<List<InventoryItem>> USER_INVENTORY = new();
    public static readonly IntentKey<List<GearItem>> GEAR_LIST = new();
    public static readonly IntentKey<List<CatalogItemView>> USER_CATALOG_ITEM_VIEW_LIST = new();

    /// <summary>Kind of experience that says that an item was owned once.</summary>
    const int OwnedOnce = ExperienceData.ItemOwned;

    readonly Dictionary<GameItemCategory, ItemContainer> _container = [];
    readonly Dictionary<int, HashSet<long>> _ItemTable = [];
    readonly HashSet<int> _PurchasedItems = [];
    readonly List<int> _newGearItems = [];
    readonly List<int> _beforePurchasedItems = [];

    /// <summary>Owned gear by the gear that it can become.</summary>
    readonly Dictionary<int, HashSet<long>> upgradableItems = [];

    bool initialized;

    /// <summary>An item came or left; true for one that is new to the player and wants a mark.</summary>
    public event Action<GameItem, bool>? Added;

    public event Action<GameItem>? Removed;

    /// <summary>How many pieces of gear fit in.</summary>
    public int InventoryMaxCount { get; private set; }

    public override void Init(Intent? it)
    {
        Reset();
        SetProfileData(it?.Get(AccountDataManager.USER_DATA));
        foreach (var entry in it?.Get(PURCHASED_GEARS) ?? [])
        {
            if (entry.ExperienceType == OwnedOnce)
                _PurchasedItems.Add(entry.ExperienceSubType);
        }

        foreach (var item in it?.Get(USER_INVENTORY) ?? [])
            Add(item, isInit: true);

        foreach (var gear in it?.Get(GEAR_LIST) ?? [])
            Add(gear, isInit: true);

        SetCatalog(it?.Get(USER_CATALOG_ITEM_VIEW_LIST));
        base.Init(it);
        initialized = true;
    }

    public void SetProfileData(ProfileData? profile) => InventoryMaxCount = profile?.InventoryMaxCount ?? InventoryMaxCount;

    /// <summary>Adds an item. One whose serial is there already stays as it is.</summary>
    public bool Add(GameItem? item, bool isInit = false) => Add(item, isInit, isNew: initialized);

    /// <summary>Puts a changed copy in the place of an item. Without any left the item goes.</summary>
    public void Refresh(GameItem? item)
    {
        Remove(item);
        Add(item, isInit: false, isNew: false);
    }

    public void Refresh(IEnumerable<InventoryItem?>? items)
    {
        foreach (var item in items ?? [])
            Refresh(item);
    }

    /// <summary>Gifts lie there now, as many as there are. Those that the player had not before are new.</summary>
    public void Take(IEnumerable<InventoryItem>? items)
    {
        foreach (var item in items ?? [])
            if (GetContainer(item.id)?.Find(item.sn) is not InventoryItem held)
                Add(item);
            else if ((held.ItemValue, held.ExpireDateTime) != (item.ItemValue, item.ExpireDateTime))
                Refresh(item);
    }

    /// <summary>
    /// The last word of an answer about what the player has. Whoever asked has taken in the rewards that he shows; this brings what nobody did.
    /// </summary>
    public void Settle(JsonData answer)
    {
        if (!initialized)
            return;

        Take(answer.ToObject<List<InventoryItem>>("BAG_ITEMS"));
        foreach (var gear in answer.ToObject<List<GearItem>>("BAG_GEAR") ?? [])
            if (GetItem(GameItemCategory.GEAR, gear.sn) == null)
                Add(gear);
    }

    /// <summary>Takes in what a reward or a purchase brought: it stacks on what is there, and a costume replaces its twin.</summary>
    public void IncreaseInventoryItem(InventoryItem? newItem)
    {
        if (newItem == null)
            return;

        var row = GameItemTable.Instance.GetItemData(newItem.id);
        if (row?.category is GameItemCategory.COSTUME or GameItemCategory.PROFILE)
            Remove(Find(newItem.id));

        if (row == null || GetContainer(row.category).Find(newItem.sn) is not InventoryItem held)
        {
            Add(newItem);
            return;
        }

        held.ItemValue += newItem.ItemValue;
        held.PurchasedDateTime = newItem.PurchasedDateTime;
        held.ExpireDateTime = newItem.ExpireDateTime;
        if (row is ConsumeItemData { Inventory: true })
            RefreshCatalog(CatalogOf(held), isNew: false);
    }

    public void IncreaseInventoryItem(IEnumerable<GameItemReward>? rewards)
    {
        foreach (var reward in rewards ?? [])
        {
            IncreaseInventoryItem(new InventoryItem
            {
                id = reward.ID,
                sn = reward.InventorySN,
                ItemValue = reward.VALUE,
                PurchasedDateTime = reward.PurchaseTime,
                ExpireDateTime = reward.ExpireTime > reward.PurchaseTime ? reward.ExpireTime : DateTime.MaxValue,
            });
        }
    }

    public void Remove(GameItem? item)
    {
        if (item == null || GetContainer(item.id)?.Remove(item.sn) is not { } held)
            return;

        _ItemTable.GetValueOrDefault(held.id)?.Remove(held.sn);
        if (GearRow(held) is { } gear)
            upgradableItems.GetValueOrDefault(gear.GradeUpID)?.Remove(held.sn);

        Removed?.Invoke(held);
    }

    public void Remove(GameItemCategory category, long sn) => Remove(GetContainer(category).Find(sn));

    public void RefreshMaterialCount(int materialID, int count)
    {
        if (GetContainer(GameItemCategory.MATERIAL).items.Find(item => item.id == materialID) is InventoryItem material)
            material.ItemValue = count;
    }

    /// <summary>Sponsors or gear changed: each boxer's sponsor lifts the gear of his brand anew, worn or not.</summary>
    public void RefreshEquipBrandItems()
    {
        if (AccountDataManager.UserData is not { } player)
            return;

        GetOwnedGearAll().ForEach(player.Lift);
        player.RefreshEquipGearItem();
    }

    /// <summary>Potentials opened: they work on all gear of their design.</summary>
    public void RefreshEquipGearPotential()
    {
        if (AccountDataManager.UserData is not { GearPotentialList: { } potentials } player)
            return;

        foreach (var gear in GetOwnedGearAll())
            gear.ApplyGearPotential(potentials);
        player.RefreshEquipGearItem();
    }

    /// <summary>From now on only what comes later counts as new.</summary>
    public void ClearNewGearItems()
    {
        _newGearItems.Clear();
        _beforePurchasedItems.Clear();
        _beforePurchasedItems.AddRange(_PurchasedItems);
    }

    /// <summary>Has the server take an item that ran out.</summary>
    public void DeleteExpiredItems(OnActionResult? result, InventoryItem gameItem) =>
        GameItemService.RequestDeleteExpiredItem(end =>
        {
            if (end.isSuccess)
                Remove(gameItem);

            result?.Invoke(end);
        }, gameItem);

    void Reset()
    {
        _ItemTable.Clear();
        _container.Clear();
        _PurchasedItems.Clear();
        upgradableItems.Clear();
        catalogItems.Clear();
        initialized = false;
    }

    bool Add(GameItem? item, bool isInit, bool isNew)
    {
        if (item == null || GetContainer(item.id) is not { } container)
            return false;

        if (GameItemTable.Instance.GetConsumeItem(item.id) is { Inventory: true })
            RefreshCatalog(CatalogOf(item), isNew: !isInit);

        if (CountOf(item) == 0)
            return false;

        container.Add(item);
        if (item is GearItem piece)
            AccountDataManager.UserData?.Lift(piece);
        _ItemTable.GetOrAdd(item.id).Add(item.sn);
        if (_PurchasedItems.Add(item.id))
            _newGearItems.Add(item.id);

        if (GearRow(item) is { } gear && GameItemTable.Instance.GetGear(gear.GradeUpID) != null)
            upgradableItems.GetOrAdd(gear.GradeUpID).Add(item.sn);

        Added?.Invoke(item, isNew);
        return true;
    }

    static GearItemData? GearRow(GameItem item) => item is GearItem ? GameItemTable.Instance.GetGear(item.id) : null;

    /// <summary>How much of an item there is: a stack's height for what is used up, else one.</summary>
    static int CountOf(GameItem item) =>
        item is InventoryItem stack && GameItemTable.Instance.GetConsumeItem(item.id) != null ? stack.ItemValue : 1;

    /// <summary>The place of an item; none for an id that no table knows.</summary>
    ItemContainer? GetContainer(int itemID)
    {
        GameItemCategory? category = GameItemTable.Instance.GetItemData(itemID)?.category
            ?? (ProfileFrameItemTable.Instance.Exists(itemID) ? GameItemCategory.FRAME
                : ProfileNicknameItemTable.Instance.Exists(itemID) ? GameItemCategory.NICKNAME
                : VictoryMotionItemTable.Instance.Exists(itemID) ? GameItemCategory.VICTORY
                : ProvokeMotionItemTable.Instance.Exists(itemID) ? GameItemCategory.PROVOKE
                : RageEffectItemTable.Instance.Exists(itemID) ? GameItemCategory.RAGE
                : GloveCostumeTable.Instance.Exists(itemID) ? GameItemCategory.GLOVE_COSTUME
                : null);
        return category is { } known ? GetContainer(known) : null;
    }

    ItemContainer GetContainer(GameItemCategory category) => _container.GetOrAdd(category);

    /// <summary>The items of one category, in the order in which they came.</summary>
    sealed class ItemContainer
    {
        readonly Dictionary<long, GameItem> itemTable = [];

        public List<GameItem> items { get; } = [];

        public GameItem? Find(long sn) => itemTable.GetValueOrDefault(sn);

        public void Add(GameItem item)
        {
            if (itemTable.TryAdd(item.sn, item))
                items.Add(item);
        }

        public GameItem? Remove(long sn)
        {
            if (itemTable.Remove(sn, out var item))
                items.Remove(item);

            return item;
        }
    }
}
