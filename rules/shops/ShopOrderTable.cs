namespace Rules.Shops;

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
