namespace Rules.Shop.Products;

/// <summary>How long bought clothes stay.</summary>
public enum ePeriodicType
{
    None,
    Subscription,
}

/// <summary>The product that sells a piece of clothing.</summary>
public sealed class CostumeProductData
{
    [Column("ProductID")] public int productId;
    [Column("ItemID")] public int itemId;
    [Column("OrderNo")] public int orderNo;
    [Column("PeriodicType")] public ePeriodicType periodicType;
    [Column("Period")] public int period;
}

/// <summary>Costumes for sale.</summary>
public sealed class CostumeProductContainer : TableContainer
{
    [Rows("CostumeProduct")] public List<CostumeProductData> items = [];
}

/// <summary>Which product sells a piece of clothes or a boxer, by the item.</summary>
public sealed class CostumeProductTable : BaseTable<int, CostumeProductData, CostumeProductContainer, CostumeProductTable>
{
    static readonly OrderedDictionary<int, CostumeProductData> crmConditionTabTable = [];

    public CostumeProductData? GetCostumeProduct(int productid) => crmConditionTabTable.GetValueOrDefault(productid);

    /// <summary>0 for what nobody sells.</summary>
    public int GetProductIdWithItemId(int itemid) => crmConditionTabTable.Values.FirstOrDefault(row => row.itemId == itemid)?.productId ?? 0;

    /// <summary>In the order of the shelf; equal when one of them is not sold.</summary>
    public int CostumeSort(int itemId1, int itemId2) =>
        Get(itemId1) is { } first && Get(itemId2) is { } second ? first.orderNo.CompareTo(second.orderNo) : 0;

    public override void Release()
    {
        base.Release();
        crmConditionTabTable.Clear();
    }

    protected override bool Build(StringBuilder message, CostumeProductContainer container, bool checkValidity)
    {
        foreach (var row in container.items)
            crmConditionTabTable.TryAdd(row.productId, row);
        return AddRows(message, container.items, row => row.itemId);
    }
}
