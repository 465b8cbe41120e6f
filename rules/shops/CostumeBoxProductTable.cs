namespace Rules.Shops;

/// <summary>A box with clothes in the shop.</summary>
public sealed class CostumeBoxProductData : ShopBaseData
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

    public override ShopCategory category => ShopCategory.COSTUMEBOX;
}

/// <summary>Boxes with costumes for sale.</summary>
public sealed class CostumeBoxProductContainer : TableContainer
{
    [Rows("CostumeBoxProduct")] public List<CostumeBoxProductData> items = [];
}
