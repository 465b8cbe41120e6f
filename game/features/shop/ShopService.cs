namespace Game.Features.Shop;

/// <summary>
/// Asks the server what the shop has, and buys: the one entry of every purchase. What the store sells goes to the store, everything
/// else is paid with what the player has.
/// </summary>
public sealed class ShopService : ServiceBase
{
    const int CACHED_PRODUCT_LIST_EXPIRE_MINUTE = 10;

    const string ALREADY_PURCHASE_POPUP_TITLE = "Popup_Subscription_AlreadyPurchaseGuide_Title", ALREADY_PURCHASE_POPUP_MESSAGE = "Popup_Subscription_AlreadyPurchaseGuide_Desc";
    const string SHOP_CANNOT_BUY_LASTORDERID_TITLE = "Server_ErrorCode_Title_Cannot_Buy_LastOrderID", SHOP_CANNOT_BUY_LASTORDERID_MESSAGE = "Server_ErrorCode_Desc_Cannot_Buy_LastOrderID";
    const string SHOP_CANNOT_BUY_CONSUME_NOT_ENOUGH_TITLE = "Common_Popup_Title_BioGearMileageLag", SHOP_CANNOT_BUY_CONSUME_NOT_ENOUGH_MESSAGE = "Common_Popup_Desc_BioGearMileageLag";

    /// <summary>Failures that say more than that something failed.</summary>
    static readonly Dictionary<ExceptionCodes, (string title, string message)> _failures = new()
    {
        [ExceptionCodes.SHOP_SUBSCRIPTION_DUPLICATED_ORDER_NUMBER] = (ALREADY_PURCHASE_POPUP_TITLE, ALREADY_PURCHASE_POPUP_MESSAGE),
        [ExceptionCodes.SHOP_CANNOT_BUY_LASTORDERID] = (SHOP_CANNOT_BUY_LASTORDERID_TITLE, SHOP_CANNOT_BUY_LASTORDERID_MESSAGE),
        [ExceptionCodes.GAME_ITEM_CONSUME_NOT_ENOUGH_ITEM_COUNT] = (SHOP_CANNOT_BUY_CONSUME_NOT_ENOUGH_TITLE, SHOP_CANNOT_BUY_CONSUME_NOT_ENOUGH_MESSAGE),
    };

    static readonly OfPlayer<ShopManager.ShopProductInfo?> _shelves = new(null);
    static readonly OfPlayer<DateTime> _shelvesEnd = new(default);

    public delegate void OnResultPurchase(QuorinsResult result, List<int>? customPackIds);

    /// <summary>The changing shelf; none before the shop was asked.</summary>
    public static ShopRotationInfoData? Rotation => _shelves.Value?.rotationInfoData;

    /// <summary>None before the shop was asked.</summary>
    public static List<ShopProductData>? GetShopProductList(ShopCategory category) => _shelves.Value?.GetShopProductList(category);

    /// <summary>How often the player has bought something since its shelf was filled.</summary>
    public static int CountOf(ShopCategory category, int productId) => GetShopProductList(category)?.Find(product => product.productId == productId)?.buyCount ?? 0;

    /// <summary>When the changing shelf holds other things.</summary>
    public static DateTime NextDay => CommonUtil.UTCNow.Date.AddDays(1);

    public static void RequestShopProductData(Action<QuorinsResult, ShopManager.ShopProductInfo?> callback)
    {
        if (_shelves.Value != null && _shelvesEnd.Value > CommonUtil.UTCNow)
        {
            callback(QuorinsResult.CreateSuccess(), _shelves.Value);
            return;
        }

        Ask(ZRServiceAddress.url_requestShopProductList, null, (result, answer) =>
        {
            _shelves.Value = answer != null ? new(answer) : null;
            _shelvesEnd.Value = result.isSuccess ? new[] { CommonUtil.UTCNow.AddMinutes(CACHED_PRODUCT_LIST_EXPIRE_MINUTE), NextDay }.Min() : default;
            ListSales();
            callback(result, _shelves.Value);
        });
    }

    /// <summary>The next question goes to the server.</summary>
    public static void ResetShopProductData() => _shelvesEnd.Value = default;

    /// <param name="purchaseCallback">Hears of a purchase that went through. Failures tell the player themselves.</param>
    public static void RequestPurchaseShopProduct(int productID, OnResultPurchase? purchaseCallback, int packageID = 0, int productCount = 1, bool repurchase = false, List<int>? customPackIds = null)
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
        Ask(ZRServiceAddress.url_requestPurchaseShopProduct, body, (result, answer) => EndPurchase(answer, result, customPackIds, purchaseCallback, productID), quiet: true);
    }

    /// <summary>Buys something for a friend.</summary>
    public static void RequestGiftShopProduct(int productID, long friendMemberIdx, Action done) =>
        Do(ZRServiceAddress.Shop.url_requestGiftShopProduct, Body(("PRODUCT_ID", productID), ("FRIEND_MEMBERIDX", friendMemberIdx)), result =>
        {
            if (result.isSuccess)
                done();
        });

    /// <summary>Fills the changing shelf anew, for diamonds or a film.</summary>
    public static void RequestRefreshRotationShopProductList(bool isAdButton, Action? done)
    {
        var body = Body();
        AdService.Set(body, isAdButton ? ShopManager.adRotationShop?.ID : null);
        SendAboutRotation(ZRServiceAddress.Shop.url_requestRefreshRotationShopProductList, body, done);
    }

    public static void RequestPurchaseRotationShopProductSlot(eRotationShopSlotType rotationShopSlotType, Action? done) =>
        SendAboutRotation(ZRServiceAddress.Shop.url_requestPurchaseRotationShopProductSlot, Body(("SLOT", (int)rotationShopSlotType)), done);

    /// <summary>Takes the gift of a day. It comes by letter.</summary>
    public static void RequestAttendanceReward(int productID, int rewardNumber, Action onResultSuccess) =>
        AskForReward(ZRServiceAddress.url_requestAttendanceProductReward, Body(("PRODUCT_ID", productID), ("REWARD_NUMBER", rewardNumber)), onResultSuccess);

    /// <summary>Takes what waits for a month of the club that was paid. It comes by letter.</summary>
    public static void RequestSubscriptionReward(int productID, int autoCount, Action onResultSuccess) =>
        AskForReward(ZRServiceAddress.url_requestSubscriptionReward, Body(("PRODUCT_ID", productID), ("REWARD_AUTO_COUNT", autoCount)), onResultSuccess);

    /// <summary>When the player leaves the shop.</summary>
    public static void SendShopTraceLog()
    {
        var trace = ShopTraceLogManager.instance;
        Tell(ZRServiceAddress.Shop.RequestShopTraceLog, Body(("PREV_PAGE_ID", trace.PrevPageID), ("TRACE_STRING", trace.StrTrace)));
        trace.ResetCount();
    }

    static void AskForReward(string path, JsonData body, Action onResultSuccess) => Ask(path, body, (_, answer) =>
    {
        if (answer == null)
            return;

        ShopManager.instance.RefreshTermProduct(answer);
        QuorinsMailPost.Instance.Invalidate();
        onResultSuccess();
    });

    static void SendAboutRotation(string path, JsonData body, Action? done) => Ask(path, body, (_, answer) =>
    {
        if (answer == null)
            return;

        // Whoever asked looks at once whether there is another film.
        AdManager.instance.Refresh(answer);
        SetRotationShopProducts(answer);
        done?.Invoke();
    });

    static void SetRotationShopProducts(JsonData answer)
    {
        if (answer.ToObject<ShopRotationInfoData>("ROTATIONPRODUCT_LIST") is not { } info)
            return;
        _shelves.Value?.SetRotationInfo(info);
        ListSales();
    }

    /// <summary>Each purchase made them dearer.</summary>
    static void SetGymPointProducts(JsonData answer)
    {
        if (answer.ToObject<List<ShopProductData>>("GYMPOINTPRODUCT_LIST") is { } gymPoints)
            _shelves.Value?.SetGymPointInfo(gymPoints);
    }

    /// <summary>Other screens lead to the shop for what it has just now, and not for what the player has bought up.</summary>
    static void ListSales() => ShopManager.instance.SetSalesTable(
        (GetShopProductList(ShopCategory.BOX) ?? []).Select(product => ShopPurchaseTable.Instance.GetPurchaseData(product.productId)).OfType<ShopBaseData>()
            .Concat((Rotation?.GetProductList() ?? []).Where(row => row is not RotationProductData today || CountOf(ShopCategory.ROTATION, row.productID) < today.limitCount)));

    static void EndPurchase(JsonData? answer, QuorinsResult result, List<int>? customPackIds, OnResultPurchase? purchaseCallback, int productID)
    {
        if (result.isSuccess)
            FriendInviteManager.Instance.CheckBuyItemsProductID(productID);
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
            if (result.refusal is { } code && _failures.TryGetValue(code, out var failure))
                UIPopupUtil.ShowCommonPopupWithStringID(failure.title, failure.message, isOK: true, null);
            else
                UIPopupShortcut.CreateServerRequestFailed(result, ShopManager.GetGoToMenuAction(result));
            return;
        }

        var product = ShopPurchaseTable.Instance.GetPurchaseData(productID);
        if (answer.ContainsKey("get_box_item_list") && BoxOf(product) is > 0 and var boxId)
        {
            if (TimeBoxService.ApplyRewardBox(answer) is { Count: > 0 } rewards)
                UIPopupUtil.ShowBoxOpenPopup(boxId, rewards, productID, null);
        }
        else if (answer.ParseArray<GameItemReward>("PURCHASE_ITEM_INFO") is { } goods)
        {
            RewardService.ApplyReward(goods);
            UICommonCRMFeedbackPopup.Tell(goods, product);
        }

        SetRotationShopProducts(answer);
        SetGymPointProducts(answer);
        ShopManager.instance.RefreshTermProduct(answer);
        AlarmSequenceManager.instance.RefreshUI(rePosition: false);
        purchaseCallback?.Invoke(result, customPackIds);
    }

    static int BoxOf(ShopBaseData? product) => product switch
    {
        BoxSaleData row => row.boxID,
        RotationProductData row => row.itemID,
        _ => 0,
    };
}
