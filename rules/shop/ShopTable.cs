namespace Rules.Shop;

/// <summary>The price of a product. It counts more than what the product's own table says.</summary>
public sealed class ShopData : IPurchasable
{
    [Column("ProductID")] public int productID { get; set; }
    [Column("ItemDesc")] public string itemDesc = "";

    /// <summary>A <see cref="ShopCategory"/> in any letter case.</summary>
    [Column("ShopType")] public string shopType = "";
    [Column("Desc")] public string descID = "";

    /// <summary>On sale.</summary>
    [Column("Used")] public bool used;
    [Column("PriceType")] public string priceType { get; set; } = "";
    [Column("PriceAmount")] public int priceAmount { get; set; }

    /// <summary>The item that the price is paid in, 0 for a currency.</summary>
    [Column("PriceItemID")] public int priceItemId;
    public int DiscountHandler;
    public bool UseRepurchase;

    /// <summary>Whoever was brought along by a friend gets a gift with the first of these, and so does the friend.</summary>
    public bool FriendGiftSystem;

    /// <summary>May be bought for a friend.</summary>
    [Column("Giftable")] public bool isGiftable;
}

public sealed class ShopContainer : TableContainer
{
    [Rows("Shop")] public List<ShopData> items = [];
}

/// <summary>The prices of all products. What has no row here cannot be bought.</summary>
public sealed class ShopTable : BaseTable<int, ShopData, ShopContainer, ShopTable>
{
    protected override bool Build(StringBuilder message, ShopContainer container, bool checkValidity) =>
        AddRows(message, container.items, row => row.productID);
}
