namespace Rules.Shops;

/// <summary>Something that pays every day for a while.</summary>
public sealed class TermProductData : ShopBaseData
{
    public int Period;
    public bool Limit;
    public int OrderNo;
    public string Name = "";
    public string SubDesc = "";
    public string Image = "";

    public override ShopCategory category => ShopCategory.TERM;
}

/// <summary>What it pays on the first day and on the others.</summary>
public sealed class TermProductItem
{
    public int ProductID;
    public string FirstRewardItemType = "";
    public int FirstRewardItemID;
    public int FirstRewardValue;
    public string FirstRewardItemDesc = "";
    public string FirstRewardValueDesc = "";
    public string DailyRewardItemType = "";
    public int DailyRewardItemID;
    public int DailyRewardValue;
    public string DailyRewardItemDesc = "";
    public string DailyRewardValueDesc = "";
}

/// <summary>Products that last for some days.</summary>
public sealed class TermProductContainer : TableContainer
{
    [Rows("TermProduct")] public List<TermProductData> items = [];
    [Rows("TermItem")] public List<TermProductItem> sitem = [];
}
