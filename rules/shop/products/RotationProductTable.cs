namespace Rules.Shop.Products;

/// <summary>Something in the changing shop.</summary>
public sealed class RotationProductData : ShopBaseData
{
    [Column("ItemID")] public int itemID;
    [Column("ItemType")] public string itemType = "";
    [Column("Value")] public int value;
    [Column("BuyCount")] public int limitCount;
    [Column("DiscountItem")] public bool isDiscountItem;
    [Column("DiscountRate")] public int discountRate;

    public override ShopCategory category => ShopCategory.ROTATION;

    public override IEnumerable<int> GetContainedItems() => [itemID];
}

/// <summary>What the rotating shop can offer.</summary>
public sealed class RotationProductContainer : TableContainer
{
    [Rows("RotationProduct")] public List<RotationProductData> items = [];
}

/// <summary>Products that the changing shelf may hold, by their product.</summary>
public sealed class RotationProductTable : BaseTable<int, RotationProductData, RotationProductContainer, RotationProductTable>
{
    protected override bool Build(StringBuilder message, RotationProductContainer container, bool checkValidity) =>
        AddRows(message, container.items, row => row.productID);
}
