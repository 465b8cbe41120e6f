namespace Rules.Shop.Products;

/// <summary>A season pass in the shop.</summary>
public sealed class SeasonPassProductData : ShopBaseData
{
    public int TargetSeasonPassID;
    public string ProductName = "";
    public string ProductDesc = "";
    [Column("StartTime")] public DateTime Start_Time;
    [Column("EndTime")] public DateTime End_Time;
    [Column("DiscountRate")] public int discount_rate;

    public override ShopCategory category => ShopCategory.SEASONPASS;
}

/// <summary>The season pass as a product.</summary>
[Root("SeasonPassProductDataTable")]
public sealed class SeasonPassProductContainer : TableContainer
{
    [Rows("SeasonPassProductData")] public List<SeasonPassProductData> items = [];
}
