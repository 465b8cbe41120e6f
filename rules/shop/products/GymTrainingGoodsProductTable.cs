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
