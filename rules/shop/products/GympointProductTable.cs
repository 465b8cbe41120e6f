namespace Rules.Shop.Products;

/// <summary>Points for the gym.</summary>
public sealed class GympointProduct : ShopBaseData
{
    public int OrderNo;
    public int ItemCount;
    public string Name = "";
    [Column("Desc")] public string descID = "";
    public string SubDesc = "";
    public string Icon = "";
    public string BG = "";
    public string Notice = "";
    public int BuyCount;

    public override ShopCategory category => ShopCategory.GYMPOINT;
}

/// <summary>Gym points for sale.</summary>
public sealed class GympointProductContainer : TableContainer
{
    [Rows("GympointProduct")] public List<GympointProduct> items = [];
}

/// <summary>Gym points by their product.</summary>
public sealed class GympointProductTable : BaseTable<int, GympointProduct, GympointProductContainer, GympointProductTable>
{
    protected override bool Build(StringBuilder message, GympointProductContainer container, bool checkValidity) =>
        AddRows(message, container.items, row => row.productID);
}
