namespace Game.Features.Shop;

/// <summary>Offers of the shop, and when the player hears of them.</summary>
public sealed class ShopManager : MonoSingleton<ShopManager>
{
    /// <summary>What the server has on its shelves now.</summary>
    public sealed class ShopProductInfo(JsonData answer)
    {
        readonly Dictionary<ShopCategory, List<ShopProductData>> _products = new()
        {
            [ShopCategory.BOX] = Read(answer, "BOXPRODUCT_LIST"), [ShopCategory.OTHER] = Read(answer, "OTHERPRODUCT_LIST"),
            [ShopCategory.GOLD] = Read(answer, "GOLDPRODUCT_LIST"), [ShopCategory.CASH] = Read(answer, "CASHPRODUCT_LIST"),
        };

        /// <summary>In their order.</summary>
        public List<ShopProductData> GetShopProductList(ShopCategory category) => _products.GetValueOrDefault(category, []);

        static List<ShopProductData> Read(JsonData answer, string key) =>
            [.. (answer.ToObject<List<ShopProductData>>(key) ?? []).OrderBy(product => product.order)];
    }

    public List<TermInfo> termProducts { get; private set; } = [];

    public SubscriptionAutoInfo? subscription { get; private set; }

    public override void Init(Intent it)
    {
        termProducts = it.GetValue<List<TermInfo>>("TERMPRODUCT_INFO") ?? [];
        subscription = it.GetValue<SubscriptionAutoInfo>("SUBSCRIPTION_INFO");
    }

    public void RefreshTermProduct(JsonData answer)
    {
        AccountDataManager.WealthData?.RefreshShop(answer);
        if (answer.ToObject<List<TermInfo>>("TERMPRODUCT_INFO") is { } terms)
            termProducts = terms;
    }

    /// <summary>The next game data replace everything.</summary>
    public override void OnReset()
    {
    }
}
