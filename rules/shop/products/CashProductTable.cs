namespace Rules.Shop.Products;

/// <summary>A pack of diamonds.</summary>
public sealed class CashProductData : ShopBaseData
{
    [Column("OrderNo")] public int orderNo;
    public int ItemCount;
    [Column("Icon")] public string icon = "";
    [Column("Name")] public string name = "";
    [Column("Notice")] public string notice = "";

    public override ShopCategory category => ShopCategory.CASH;
}

/// <summary>Diamonds for sale.</summary>
public sealed class CashProductContainer : TableContainer
{
    [Rows("CashProduct")] public List<CashProductData> items = [];
}

/// <summary>Packs of diamonds by their product.</summary>
public sealed class CashProductTable : BaseTable<int, CashProductData, CashProductContainer, CashProductTable>
{
    protected override bool Build(StringBuilder message, CashProductContainer container, bool checkValidity) =>
        AddRows(message, container.items, row => row.productID);
}
