namespace Rules.Shop;

/// <summary>A tab of the shop and the group that it stands in.</summary>
public sealed class ShopOrderData
{
    public int GroupID;
    public string Animation = "";
    public string GroupName = "";
    public string ShopName = "";
    public int OrderNo;
    [Column("Type")] public ShopCategory gearItemType;
}

/// <summary>The order of the shop's tabs and shelves.</summary>
public sealed class ShopOrderContainer : TableContainer
{
    [Rows("ShopOrder")] public List<ShopOrderData> items = [];
}

/// <summary>The shelves as they stand in the file; neither group nor order is a key.</summary>
public sealed class ShopOrderTable : BaseTable<int, ShopOrderData, ShopOrderContainer, ShopOrderTable>
{
    protected override bool Build(StringBuilder message, ShopOrderContainer container, bool checkValidity) =>
        AddRows(message, container.items, _ => Items.Count + 1);
}
