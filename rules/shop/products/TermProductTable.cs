namespace Rules.Shop.Products;

/// <summary>Something that pays every day for some days.</summary>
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

/// <summary>What it pays at once, and what every day.</summary>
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

/// <summary>Products that last for some days, by their product.</summary>
public sealed class TermProductTable : BaseTable<int, TermProductData, TermProductContainer, TermProductTable>
{
    static readonly Dictionary<int, TermProductItem> _subdata = [];

    public TermProductItem? GetSubItemData(int productId) => _subdata.GetValueOrDefault(productId);

    public override void Release()
    {
        base.Release();
        _subdata.Clear();
    }

    protected override bool Build(StringBuilder message, TermProductContainer container, bool checkValidity)
    {
        foreach (var row in container.sitem)
        {
            if (!_subdata.TryAdd(row.ProductID, row))
                return Fail(message, $"id:{row.ProductID} is Duplicate!");
        }
        return AddRows(message, container.items, row => row.productID);
    }
}
