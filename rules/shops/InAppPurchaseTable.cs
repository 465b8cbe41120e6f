namespace Rules.Shops;

/// <summary>A product for real money: its ids in the stores, and a price for the records.</summary>
public sealed class InAppPurchaseData
{
    public string GooglePlay_InAppID = "";
    public string AppStore_InAppID = "";
    public string ShopType = "";
    public string PriceType = "";
    public decimal PriceAmount;
    public int ProductID;
    [Column("InAppProductType")] public string InAppProductTypeString = "";
    public decimal PriceAmount_USD;
}

/// <summary>Products for real money and their names in the stores.</summary>
public sealed class InAppPurchaseContainer : TableContainer
{
    [Rows("InAppPurchase")] public List<InAppPurchaseData> items = [];
}
