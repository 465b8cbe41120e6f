namespace QuorinsKit;

/// <summary>The game shop's products, and one purchase at a time: a call made meanwhile does nothing and is not answered.</summary>
public sealed class QuorinsGameShop : QuorinsBase<QuorinsGameShop>
{
    public static readonly IntentKey<List<GameShopProduct>> SHOP_PRODUCT = new();

    Dictionary<int, GameShopProduct>? _products;

    public delegate void OnConsumeResult(QuorinsResult result, InventoryItem? item);

    public delegate void OnExchangeResult(QuorinsResult result);

    /// <summary>The products are there.</summary>
    public override bool isLoaded => _products != null;

    public override void Init(Intent? it)
    {
        // What an earlier login asked for is never answered.
        isBusy = false;
        if (it?.Get(SHOP_PRODUCT) is { } products)
            _products = products.ToDictionary(p => p.ProductID);
        else
            LoadGameShopProducts(0, null);

        base.Init(it);
    }

    /// <summary>Group 0 holds all products.</summary>
    public void LoadGameShopProducts(int productGroup, OnActionResult? onLoad)
    {
        if (!Begin())
            return;

        GameItemService.RequestDownloadGameshopProduct(productGroup, (result, products) =>
        {
            if (result.isSuccess)
            {
                _products ??= [];
                foreach (var product in products ?? [])
                    _products[product.ProductID] = product;
            }

            onLoad?.Invoke(result);
            isBusy = false;
        });
    }

    public void PurchaseGameShopProduct(int productId, GameItemService.OnPurchaseGameshopProduct? onPurchase)
    {
        if (!Begin())
            return;

        GameItemService.RequestPurchaseGameshopProduct(productId, (result, item, blackGold, clanExpInfo) =>
        {
            isBusy = false;
            onPurchase?.Invoke(result, item, blackGold, clanExpInfo);
        });
    }

    public void ConsumeGameItem(long itemSn, int consumeCount, OnConsumeResult? onConsume)
    {
        if (!isBusy)
            GameItemService.RequestConsumeGameItem(itemSn, consumeCount, (result, item) => onConsume?.Invoke(result, item));
    }

    public void UseGameItemByCash(int productId, int consumeCount, OnConsumeResult? resultCallback)
    {
        if (!isBusy)
            GameItemService.RequestUseItemByCash(productId, consumeCount, (result, item) => resultCallback?.Invoke(result, item));
    }

    public void ExchangeGoldByCash(int gold, OnExchangeResult? onResult)
    {
        if (!Begin())
            return;

        GameItemService.RequestExchangeGoldByCash(gold, result =>
        {
            isBusy = false;
            onResult?.Invoke(result);
        });
    }

    bool Begin()
    {
        if (isBusy)
            return false;

        return isBusy = true;
    }
}
