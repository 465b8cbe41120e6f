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

    /// <summary>The changing shelf; none before the shop was asked.</summary>
    public static ShopRotationInfoData? Rotation => _cachedProductInfo?.Rotation;

    /// <summary>How often the player has bought something since its shelf was filled.</summary>
    public static int CountOf(ShopCategory category, int productId) => _cachedProductInfo?.GetShopProductList(category).Find(product => product.productId == productId)?.buyCount ?? 0;

    /// <summary>When the changing shelf holds other things.</summary>
    public static DateTime NextDay => CommonUtil.UTCNow.Date.AddDays(1);

    public static void RequestShopProductData(Action<QuorinsResult, ShopManager.ShopProductInfo?> callback)
    {
        if (_cachedProductInfo != null && cachedProductListExpireTime > CommonUtil.UTCNow)
        {
            callback(QuorinsResult.CreateSuccess(), _cachedProductInfo);
            return;
        }

        Ask(ZRServiceAddress.url_requestShopProductList, null, (result, answer) =>
        {
            _cachedProductInfo = answer != null ? new(answer) : null;
            cachedProductListExpireTime = result.isSuccess ? new[] { CommonUtil.UTCNow.AddMinutes(CACHED_PRODUCT_LIST_EXPIRE_MINUTE), NextDay }.Min() : default;
            callback(result, _cachedProductInfo);
        });
    }

    /// <summary>The next question goes to the server.</summary>
    public static void ResetShopProductData() => cachedProductListExpireTime = default;

    /// <param name="purchaseCallback">Hears of a purchase that went through. Failures tell the player themselves.</param>
    public static void RequestPurchaseShopProduct(int productID, OnResultPurchase? purchaseCallback, int packageID, int productCount, bool repurchase, List<int>? customPackIds)
    {
        if (ShopPurchaseTable.Instance.GetPurchaseData(productID) is { } product && CoinShelves.RequestOf(product.category) is { } request)
        {
            Ask(request, Body(("PRODUCT_ID", productID)), (result, answer) => EndPurchase(answer, result, null, purchaseCallback, productID), quiet: true);
            return;
        }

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

        var body = Body(("PRODUCT_ID", productID), ("PRODUCT_COUNT", productCount), ("SELECT_CRM_PACKAGE_ID", packageID), ("REPURCHASE", repurchase));
        if (customPackIds != null)
            body["REWARD_LIST"] = ToNode(customPackIds);
        Ask(ZRServiceAddress.url_requestPurchaseShopProduct, body, (result, answer) => EndPurchase(answer, result, null, purchaseCallback, productID), quiet: true);
    }

    /// <summary>Fills the changing shelf anew, for diamonds or a film.</summary>
    public static void RequestRefreshRotationShopProductList(bool isAdButton, Action? done)
    {
        var body = Body();
        if (isAdButton && AdTable.Instance.Get(ShopManager.RotationAd) is { } place)
            body["AD_ID"] = place.ID;
        SendAboutRotation(ZRServiceAddress.Shop.url_requestRefreshRotationShopProductList, body, done);
    }

    /// <param name="slot">1 or 2: the two places that begin closed.</param>
    public static void RequestPurchaseRotationShopProductSlot(int slot, Action? done) =>
        SendAboutRotation(ZRServiceAddress.Shop.url_requestPurchaseRotationShopProductSlot, Body(("SLOT", slot)), done);

    /// <summary>When the player leaves the shop.</summary>
    public static void SendShopTraceLog()
    {
        var trace = ShopTraceLogManager.instance;
        Tell(ZRServiceAddress.Shop.RequestShopTraceLog, Body(("PREV_PAGE_ID", trace.PrevPageID), ("TRACE_STRING", trace.GetTraceStr())));
        trace.ResetCount();
    }

    static void SendAboutRotation(string path, JsonData body, Action? done) => Ask(path, body, (_, answer) =>
    {
        if (answer == null)
            return;

        _cachedProductInfo?.SetRotationInfo(answer);
        done?.Invoke();
    });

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
            // The shelves may be others by now.
            ResetShopProductData();
            UIPopupShortcut.ShowErrorCode(result.errorTag, result.errorCode, "", null);
            return;
        }

        if (answer.ContainsKey("get_box_item_list") && BoxOf(productID) is > 0 and var boxId)
        {
            if (TimeBoxService.ApplyRewardBox(answer) is { Count: > 0 } rewards)
                UIPopupUtil.ShowBoxOpenPopup(boxId, rewards, productID, null);
        }
        else if (answer.ParseArray<GameItemReward>("PURCHASE_ITEM_INFO") is { } goods)
        {
            RewardService.ApplyReward(goods);
            UICommonCRMFeedbackPopup.Tell(goods);
        }

        if (answer.ToObject<List<LimitedProduct>>("OTHER_SHOP_INFO") is { } limits)
            AccountDataManager.WealthData?.LimitedProducts = limits;
        _cachedProductInfo?.SetRotationInfo(answer);
        _cachedProductInfo?.SetGymPoints(answer);
        ShopManager.instance.RefreshTermProduct(answer);
        purchaseCallback?.Invoke(result, customPackIds);
    }

    static int BoxOf(int productId) => ShopPurchaseTable.Instance.GetPurchaseData(productId) switch
    {
        BoxSaleData row => row.boxID,
        RotationProductData row => row.itemID,
        _ => 0,
    };
}
