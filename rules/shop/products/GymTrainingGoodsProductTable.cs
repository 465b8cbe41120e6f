namespace Rules.Shop.Products;

/// <summary>A machine for the gym.</summary>
public sealed class GymTrainingGoodsProductData : ShopBaseData
{
    public int TrainingGoodsKind;
    public int TrainingGoodsLevel;

    // What comes back for a lower level, from the first one up.
    public List<int> RefundValue = [];
    public string RefundType = "";
    public int RefundTypeID;

    public override ShopCategory category => ShopCategory.GYMTRAININGGOODS;
}

/// <summary>Sporting goods for sale.</summary>
public sealed class GymTrainingGoodsProductContainer : TableContainer
{
    [Rows("GymTrainingGoodsProductData")] public List<GymTrainingGoodsProductData> items = [];
}

/// <summary>What the machines of the health club cost, level by level.</summary>
public sealed class GymTrainingGoodsProductTable : BaseTable<int, GymTrainingGoodsProductData, GymTrainingGoodsProductContainer, GymTrainingGoodsProductTable>
{
    /// <summary>The next level of a kind; none at the top.</summary>
    public GymTrainingGoodsProductData? GetProductData(int goodsKind, int goodsCurLv) =>
        Items.Values.Where(row => row.TrainingGoodsKind == goodsKind && row.TrainingGoodsLevel > goodsCurLv).MinBy(row => row.TrainingGoodsLevel);

    protected override bool Build(StringBuilder message, GymTrainingGoodsProductContainer container, bool checkValidity) =>
        AddRows(message, container.items, row => row.productID);
}
