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

/// <summary>Boxes with clothes by their product.</summary>
public sealed class CostumeBoxProductTable : BaseTable<int, CostumeBoxProductData, CostumeBoxProductContainer, CostumeBoxProductTable>
{
    protected override bool Build(StringBuilder message, CostumeBoxProductContainer container, bool checkValidity) =>
        AddRows(message, container.items, row => row.productID);
}
