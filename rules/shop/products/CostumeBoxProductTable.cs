namespace Rules.Shop.Products;

/// <summary>A box with clothes in the shop.</summary>
public sealed class CostumeBoxProductData : BoxSaleData
{
    public override ShopCategory category => ShopCategory.COSTUMEBOX;
}

/// <summary>Boxes with costumes for sale.</summary>
public sealed class CostumeBoxProductContainer : TableContainer
{
    [Rows("CostumeBoxProduct")] public List<CostumeBoxProductData> items = [];
}
