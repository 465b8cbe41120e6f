namespace Rules.Items;

/// <summary>The catalogue of all items, whichever table they stand in. Other tables must be built before it.</summary>
public sealed class GameItemTable : ITableStep
{
    readonly Dictionary<int, GameItemData> _items = [];

    public static GameItemTable Instance { get; } = new();

    /// <summary>The highest rarity that any gear has.</summary>
    public int GloveMaxRarity { get; set; }

    /// <summary>The row of an item; none for an unknown one.</summary>
    public GameItemData? GetItemData(int itemID) => _items.GetValueOrDefault(itemID);

    public GearItemData? GetGear(int itemId) => GetItemData(itemId) as GearItemData;

    public ConsumeItemData? GetConsumeItem(int itemId) => GetItemData(itemId) as ConsumeItemData;

    public List<GameItemData> GetCostumeList() => [.. _items.Values.Where(row => row.category == GameItemCategory.COSTUME)];

    public ShopItemData? GetShopItemData(int productId) => ShopItemTable.Instance.Get(productId);

    /// <summary>What a product of the game shop is.</summary>
    public GameItemData? FindItemByProductId(int productId) => GetShopItemData(productId) is { } product ? GetItemData(product.itemID) : null;

    /// <summary>The products that sell an item.</summary>
    public List<ShopItemData> FindShopItemByItemId(int itemId) => [.. ShopItemTable.Items.Values.Where(row => row.itemID == itemId)];

    public bool Build(StringBuilder message, UsingFlags buildEnvironment, bool checkValidity) => Build(message);

    /// <summary>An id that two tables use spoils the second table; the others are merged all the same.</summary>
    public bool Build(StringBuilder message)
    {
        Release();
        var shopRows = ShopItemTable.Items.Values.ToLookup(row => row.itemID);
        IEnumerable<GameItemData>[] tables =
        [
            GearItemTable.Items.Values, ConsumeItemTable.Items.Values, CostumeItemTable.Items.Values, GearMaterialTable.Items.Values,
            ProfileItemTable.Items.Values,
        ];
        var isGood = tables.Aggregate(true, (isGood, table) => Merge(message, table, shopRows) && isGood);

        foreach (var kind in _items.Values.GroupBy(row => row.category))
            ItemTable.Complete(kind.Select(row => row.itemID), kind.Key);
        ItemTable.Complete(ProfileFrameItemTable.Items.Keys, GameItemCategory.FRAME);
        ItemTable.Complete(ProfileNicknameItemTable.Items.Keys, GameItemCategory.NICKNAME);
        ItemTable.Complete(VictoryMotionItemTable.Items.Keys, GameItemCategory.VICTORY);
        ItemTable.Complete(ProvokeMotionItemTable.Items.Keys, GameItemCategory.PROVOKE);
        ItemTable.Complete(RageEffectItemTable.Items.Keys, GameItemCategory.RAGE);
        ItemTable.Complete(GloveCostumeTable.Items.Keys, GameItemCategory.GLOVE_COSTUME);
        return isGood;
    }

    public void Release() => _items.Clear();

    bool Merge(StringBuilder message, IEnumerable<GameItemData> rows, ILookup<int, ShopItemData> shopRows)
    {
        var before = _items.Count;
        foreach (var row in rows)
        {
            if (!_items.TryAdd(row.itemID, row))
            {
                message.Append($"Build Failed : GameItemTable\n  [Cause: itemID:{row.itemID} is Duplicate!]\n");
                return false;
            }

            if (shopRows[row.itemID].FirstOrDefault() is { arrayPriority: > 0 } product)
                row.arrayPriority = product.arrayPriority;

            if (ItemTable.Instance.Get(row.itemID) is { } info)
                row.initCategory(info.thirdPartyData);

            if (row is GearItemData { category: GameItemCategory.GEAR } gear)
                GloveMaxRarity = Math.Max(GloveMaxRarity, gear.rarity);
        }

        message.Append($"Build Success : GameItemTable, {_items.Count - before} items\n");
        return true;
    }
}
