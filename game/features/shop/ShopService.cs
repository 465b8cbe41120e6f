namespace Game.Features.Shop;

/// <summary>
/// Asks the server what the shop has, and buys: the one entry of every purchase. What the store sells goes to the store, everything
/// else is paid with what the player has.
/// </summary>
public sealed class ShopService : ServiceBase
{
    const int CACHED_PRODUCT_LIST_EXPIRE_MINUTE = 10;

    static ShopManager.ShopProductInfo? _cachedProductInfo;
    static DateTime cachedProductListExpireTime;

    public delegate void OnResultPurchase(QuorinsResult result, List<int>? customPackIds);

    public static void RequestShopProductData(Action<QuorinsResult, ShopManager.ShopProductInfo?> callback)
    {
        if (_cachedProductInfo != null && cachedProductListExpireTime > CommonUtil.UTCNow)
        {
            callback(QuorinsResult.CreateSuccess(), _cachedProductInfo);
            return;
        }

        QuorinsKitController.Instance.SendPacket(ZRServiceAddress.url_requestShopProductList, GetInputJsonData(), (result, _, answer) =>
        {
            _cachedProductInfo = result.isSuccess ? new(answer!) : null;
            cachedProductListExpireTime = result.isSuccess ? CommonUtil.UTCNow.AddMinutes(CACHED_PRODUCT_LIST_EXPIRE_MINUTE) : default;
            callback(result, _cachedProductInfo);
        });
    }

    /// <summary>The next question goes to the server.</summary>
    public static void ResetShopProductData() => cachedProductListExpireTime = default;

    /// <param name="purchaseCallback">Hears of a purchase that went through. Failures tell the player themselves.</param>
    public static void RequestPurchaseShopProduct(int productID, OnResultPurchase? purchaseCallback, int packageID, int productCount, bool repurchase, List<int>? customPackIds)
    {
        if (ShopTable.Instance.Get(productID) == null)
        {
            purchaseCallback?.Invoke(QuorinsResult.CreateError(ExceptionCodes.SHOP_CANNOT_FIND_ITEM_DATA, ""), null);
            return;
        }

        if (InAppPurchaseTable.Instance.Get(productID) is { } row)
        {
            UIPopupShortcut.CheckBuyInAppItemForGuest(() => QuorinsPurchase.instance?.Purchase(
                row.GetMarketProductId(Configuration.Market), row.ProductID, packageID, customPackIds,
                result => EndPurchase(result.data, result, customPackIds, purchaseCallback, productID)));
            return;
        }

        var body = GetInputJsonData();
        (body["PRODUCT_ID"], body["PRODUCT_COUNT"]) = (productID, productCount);
        (body["SELECT_CRM_PACKAGE_ID"], body["REPURCHASE"]) = (packageID, repurchase);
        QuorinsKitController.Instance.SendPacket(ZRServiceAddress.url_requestPurchaseShopProduct, body, (result, _, answer) =>
            EndPurchase(answer, result, null, purchaseCallback, productID));
    }

    /// <summary>When the player leaves the shop.</summary>
    public static void SendShopTraceLog()
    {
        var (trace, body) = (ShopTraceLogManager.instance, GetInputJsonData());
        (body["PREV_PAGE_ID"], body["TRACE_STRING"]) = (trace.PrevPageID, trace.GetTraceStr());
        QuorinsKitController.Instance.SendPacket(ZRServiceAddress.Shop.RequestShopTraceLog, body);
        trace.ResetCount();
    }

    static void EndPurchase(JsonData? answer, QuorinsResult result, List<int>? customPackIds, OnResultPurchase? purchaseCallback, int productID)
    {
        RefreshShopData(answer, result, productID, customPackIds, purchaseCallback);
        QuorinsMailPost.Instance.Invalidate();
    }

    /// <summary>Gives the player what a purchase brought.</summary>
    static void RefreshShopData(JsonData? answer, QuorinsResult result, int productID, List<int>? customPackIds, OnResultPurchase? purchaseCallback)
    {
        if (!result.isSuccess || answer == null)
        {
            UIPopupShortcut.ShowErrorCode(result.errorTag, result.errorCode, "", null);
            return;
        }

        if (answer.ContainsKey("get_box_item_list") && ShopPurchaseTable.Instance.GetPurchaseData(productID) is BoxSaleData box)
        {
            if (TimeBoxService.ApplyRewardBox(answer) is { Count: > 0 } rewards)
                UIPopupUtil.ShowBoxOpenPopup(box.boxID, rewards, productID, null);
        }
        else if (answer.ParseArray<GameItemReward>("PURCHASE_ITEM_INFO") is { } goods)
        {
            RewardService.ApplyReward(goods);
        }

        if (answer.ToObject<List<LimitedProduct>>("OTHER_SHOP_INFO") is { } limits)
            AccountDataManager.WealthData?.LimitedProducts = limits;
        AccountDataManager.instance.ResetData(answer);
        ShopManager.instance.RefreshTermProduct(answer);
        purchaseCallback?.Invoke(result, customPackIds);
    }
}
