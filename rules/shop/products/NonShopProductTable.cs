namespace Rules.Shop.Products;

/// <summary>Something that is sold outside the shop.</summary>
public sealed class NonShopProductData : ShopBaseData
{
    [Column("ItemID")] public int itemID;
    [Column("OrderNo")] public int orderNo;
    [Column("ItemCount")] public int itemCount;

    public override ShopCategory category => ShopCategory.NONSHOP;
}

/// <summary>Products that stand in no shop.</summary>
public sealed class NonShopProductContainer : TableContainer
{
    [Rows("NonShopProduct")] public List<NonShopProductData> items = [];
}
