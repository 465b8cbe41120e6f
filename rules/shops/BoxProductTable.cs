namespace Rules.Shops;

/// <summary>A box in the shop.</summary>
public sealed class BoxProductData : ShopBaseData
{
    [Column("BoxID")] public int boxID;
    [Column("OrderNo")] public int orderNo;
    [Column("BuyTier")] public int buyTier;
    [Column("Name")] public string name = "";
    [Column("SubDesc")] public string subDesc = "";
    [Column("Icon")] public string icon = "";
    [Column("BG")] public string bg = "";
    [Column("Notice")] public string notice = "";
    public string BoxOdds = "";

    public override ShopCategory category => ShopCategory.BOX;
}

/// <summary>Boxes for sale.</summary>
public sealed class BoxProductContainer : TableContainer
{
    [Rows("BoxProduct")] public List<BoxProductData> items = [];
}
