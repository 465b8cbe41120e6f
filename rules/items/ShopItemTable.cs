namespace Rules.Items;

/// <summary>Something that the game shop sells for game money.</summary>
public sealed class ShopItemData
{
    [Column("PRODUCT_ID")] public int productID;
    [Column("ITEM_ID")] public int itemID;
    [Column("PRODUCT_GROUP")] public short productGroup;

    // The sale, as dates in English; empty for one without a beginning or an end.
    [Column("START_BUY_DATE")] public string startBuyDateString = "";
    [Column("END_BUY_DATE")] public string endBuyDateString = "";

    /// <summary>One of <see cref="RewardTypes"/>.</summary>
    [Column("PRICE_TYPE")] public string priceType = "";
    [Column("PRICE_AMOUNT")] public int priceAmount;

    /// <summary>What is paid with when the price is an item.</summary>
    [Column("PRICE_ITEM_ID")] public int priceItemId;
    [Column("ITEM_COUNT")] public int itemCount;
    [Column("ITEM_DESC")] public string itemDesc = "";
    [Column("CAN_BUY_MIN_LEVEL")] public short canBuyMinLevel;
    [Column("CAN_BUY_MAX_LEVEL")] public short canBuyMaxLevel;
    [Column("PRODUCT_TYPE")] public string productType = "";
    [Column("ARRAY_PRIORITY")] public int arrayPriority;
    [Column("USE_ALLOWED_MINS")] public long useAllowedMins;

    static readonly CultureInfo English = CultureInfo.GetCultureInfo("en-US");

    public DateTime startBuyDate => DateTime.Parse(startBuyDateString, English);
    public DateTime endBuyDate => DateTime.Parse(endBuyDateString, English);

    /// <summary>How long the item may be used once it is bought.</summary>
    public TimeSpan useAllowedTicks => TimeSpan.FromMinutes((int)useAllowedMins);

    /// <summary>Whether the shop sells it now.</summary>
    public bool IsOnSale(DateTime now) =>
        (startBuyDateString.Length == 0 || startBuyDate <= now) && (endBuyDateString.Length == 0 || now < endBuyDate);
}

public sealed class ShopItemContainer : TableContainer
{
    [Rows("Items", "Item")] public List<ShopItemData> items = [];
}

/// <summary>What the game shop sells for game money.</summary>
public sealed class ShopItemTable : BaseTable<int, ShopItemData, ShopItemContainer, ShopItemTable>
{
    protected override bool Build(StringBuilder message, ShopItemContainer container, bool checkValidity) =>
        AddRows(message, container.items, row => row.productID);
}
