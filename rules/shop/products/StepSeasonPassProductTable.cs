namespace Rules.Shop.Products;

/// <summary>A season pass that is bought step by step.</summary>
public sealed class StepSeasonPassProductData : ShopBaseData
{
    public int TargetStepSeasonPasssGroupUID;
    public string ProductName = "";
    public string ProductDesc = "";
    [Column("DiscountRate")] public int discount_rate;

    public override ShopCategory category => ShopCategory.STEPSEASONPASS;
}

/// <summary>The stepwise season pass as a product.</summary>
public sealed class StepSeasonPassProductContainer : TableContainer
{
    [Rows("StepSeasonPassProductData")] public List<StepSeasonPassProductData> items = [];
}

/// <summary>The paid tracks of step passes.</summary>
public sealed class StepSeasonPassProductTable : BaseTable<int, StepSeasonPassProductData, StepSeasonPassProductContainer, StepSeasonPassProductTable>
{
    public StepSeasonPassProductData? GetSeasonPassProductDataByProductID(int productID) => Get(productID);

    public StepSeasonPassProductData? GetSeasonPassProductDataByTargetSeasonPassID(int targetStepSeasonPassGroupUid) =>
        Items.Values.FirstOrDefault(row => row.TargetStepSeasonPasssGroupUID == targetStepSeasonPassGroupUid);

    protected override bool Build(StringBuilder message, StepSeasonPassProductContainer container, bool checkValidity) =>
        AddRows(message, container.items, row => row.productID);
}
