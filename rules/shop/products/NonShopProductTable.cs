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

/// <summary>What other screens sell, by its product.</summary>
public sealed class NonShopProductTable : BaseTable<int, NonShopProductData, NonShopProductContainer, NonShopProductTable>
{
    protected override bool Build(StringBuilder message, NonShopProductContainer container, bool checkValidity) =>
        AddRows(message, container.items, row => row.productID);
}
