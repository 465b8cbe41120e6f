namespace Rules.Shop.Products;

/// <summary>Something for special coins.</summary>
public sealed class OtherProductData : ShopBaseData
{
    public string ItemType = "";
    [Column("ItemID")] public int itemID;
    [Column("OrderNo")] public int orderNo;
    [Column("ItemCount")] public int itemCount;
    [Column("Name")] public string name = "";
    [Column("Desc")] public string descID = "";
    [Column("SubDesc")] public string subDesc = "";
    [Column("Icon")] public string icon = "";
    [Column("BG")] public string bg = "";
    [Column("Notice")] public string notice = "";
    public int AddSaleCount;
    public int SaleDay;
    public int SaleMonth;
    public bool IsShowCurrentAmount;

    public override ShopCategory category => ShopCategory.OTHER;
}

/// <summary>Products of no other kind.</summary>
public sealed class OtherProductContainer : TableContainer
{
    [Rows("OtherProduct")] public List<OtherProductData> items = [];
}

/// <summary>Tickets, drinks and the like by their product.</summary>
public sealed class OtherProductTable : BaseTable<int, OtherProductData, OtherProductContainer, OtherProductTable>
{
    protected override bool Build(StringBuilder message, OtherProductContainer container, bool checkValidity) =>
        AddRows(message, container.items, row => row.productID);
}
