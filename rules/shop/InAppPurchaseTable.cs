namespace Rules.Shop;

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

    /// <summary>What a store calls it; empty when that store does not sell it.</summary>
    public string GetMarketProductId(MarketType market) => market switch
    {
        MarketType.GOOGLE_PLAY => GooglePlay_InAppID,
        MarketType.APP_STORE => AppStore_InAppID,
        _ => throw new NotSupportedException($"not supported market type: {market}"),
    };
}

/// <summary>Products for real money and their names in the stores.</summary>
public sealed class InAppPurchaseContainer : TableContainer
{
    [Rows("InAppPurchase")] public List<InAppPurchaseData> items = [];
}

/// <summary>A product with a row here is paid for in the store, every other one with what the player has.</summary>
public sealed class InAppPurchaseTable : BaseTable<int, InAppPurchaseData, InAppPurchaseContainer, InAppPurchaseTable>
{
    /// <summary>The product that a store knows by an id.</summary>
    public InAppPurchaseData? Find(string marketProductId, MarketType market) =>
        marketProductId.Length == 0 ? null : Items.Values.FirstOrDefault(row => row.GetMarketProductId(market) == marketProductId);

    protected override bool Build(StringBuilder message, InAppPurchaseContainer container, bool checkValidity) =>
        AddRows(message, container.items, row => row.ProductID);
}
