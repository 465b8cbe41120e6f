namespace Rules.Shop.Products;

/// <summary>A box in the shop.</summary>
public sealed class BoxProductData : BoxSaleData
{
    public override ShopCategory category => ShopCategory.BOX;
}

/// <summary>Boxes for sale.</summary>
public sealed class BoxProductContainer : TableContainer
{
    [Rows("BoxProduct")] public List<BoxProductData> items = [];
}

/// <summary>Boxes by their product.</summary>
public sealed class BoxProductTable : BaseTable<int, BoxProductData, BoxProductContainer, BoxProductTable>
{
    protected override bool Build(StringBuilder message, BoxProductContainer container, bool checkValidity) =>
        AddRows(message, container.items, row => row.productID);
}
