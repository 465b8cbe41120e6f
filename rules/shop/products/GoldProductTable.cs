namespace Rules.Shop.Products;

/// <summary>A pack of gold.</summary>
public sealed class GoldProductData : ShopBaseData
{
    [Column("OrderNo")] public int orderNo;
    [Column("ItemCount")] public int itemCount;
    [Column("Icon")] public string icon = "";
    [Column("Name")] public string name = "";
    [Column("Notice")] public string notice = "";

    public override ShopCategory category => ShopCategory.GOLD;
}

/// <summary>Gold for sale.</summary>
public sealed class GoldProductContainer : TableContainer
{
    [Rows("GoldProduct")] public List<GoldProductData> items = [];
}

/// <summary>Packs of gold by their product.</summary>
public sealed class GoldProductTable : BaseTable<int, GoldProductData, GoldProductContainer, GoldProductTable>
{
    protected override bool Build(StringBuilder message, GoldProductContainer container, bool checkValidity) =>
        AddRows(message, container.items, row => row.productID);
}
