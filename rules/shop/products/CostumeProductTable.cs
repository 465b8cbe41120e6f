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
