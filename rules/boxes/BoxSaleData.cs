namespace Rules.Boxes;

/// <summary>A box that is sold, whatever is in it.</summary>
public abstract class BoxSaleData : ShopBaseData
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

    public override IEnumerable<int> GetContainedItems() => BoxTable.Instance.GetBoxItems(boxID) ?? [];
}
