namespace Game.UI.Framework.Popups;

public static partial class UIPopupShortcut
{
    /// <summary>What is in a package.</summary>
    /// <param name="title">Its key.</param>
    public static void ShowPackageDetailViewPopup(IReadOnlyList<RewardItem> rewards, string title) =>
        UIPopupUtil.ShowPopup(UIPackageDetailViewPopup.NAME, new() { { UIPackageDetailViewPopup.REWARDS, rewards }, { UIPopupActivity.TITLE, title } });

    /// <summary>What a card brings at once, and what on each of its days.</summary>
    public static void ShowAttendanceProductDetailViewPopup(int productID) =>
        UIPopupUtil.ShowPopup(UIAttendanceProductDetailViewPopup.NAME, new() { { UIAttendancePackagePopup.PRODUCT_ID, productID } });

    /// <summary>All that is in an offer.</summary>
    /// <param name="whyNot">Why it can't be bought; empty when it can.</param>
    public static void ShowCRMDetailViewPopup(int productID, string whyNot, Action onOKEvent) => UIPopupUtil.ShowPopup(UICRMDetailViewPopup.NAME, new()
    {
        { UICRMDetailViewPopup.PRODUCT_ID, productID }, { UICRMDetailViewPopup.WHY_NOT, whyNot }, { UIPopupActivity.ON_OK, (OnClickAction)(() => onOKEvent()) },
    });

    /// <summary>What members of the club have in a place where the player has just come to an end.</summary>
    public static void ShowQVRASubscriptionShortCutPopup(string place) => UIPopupUtil.ShowPopup(UIQVRASubscriptionShortCutPopup.NAME, new()
    {
        { UIPopupActivity.TITLE, Text(UIQVRASubscriptionShortCutPopup.POPUP_SUBSCRIPTION_SHORTCUT_TITLE + place) },
        { UIPopupActivity.CONTENTS, Text(UIQVRASubscriptionShortCutPopup.POPUP_SUBSCRIPTION_SHORTCUT_DESC + place) },
    });

    /// <summary>One thing of today's shelf.</summary>
    public static void ShowRotationItem(UIShopProductRotation product) =>
        UIPopupUtil.ShowPopup(UIShopRotationPopup.NAME, new() { { UIShopRotationPopup.SLOT, product } });

    /// <summary>Points of the gym, unless today's packs are sold out.</summary>
    /// <param name="product">None: the first one that is left.</param>
    public static void ShowGymPointPopup(Action onBought, GympointProduct? product = null) => WhileSold(product, row =>
        UIPopupUtil.ShowPopup(UIGymPointPopup.INTENT_NAME, new() { { UIGymPointPopup.INTENT_BUY_BUTTON, onBought }, { UIGymPointPopup.INTENT_DB_DATA, row } }));

    /// <summary>Points are missing: asks whether to buy some.</summary>
    public static void OfferGymPoints() => WhileSold(null, row =>
        UIPopupUtil.ShowCommonPopupByStringID("Popup_NotEnoughGympoint_Title", "Popup_NotEnoughGympoint_Desc", eCommonPopupType.YES_NO,
            () => ShowGymPointPopup(() => { }, row), textYesID: "Shop_Buy"));

    /// <summary>The shop has only some points a day.</summary>
    static void WhileSold(GympointProduct? product, Action<GympointProduct> show) => ShopService.RequestShopProductData((_, _) =>
    {
        if (GympointProductTable.Items.Values.FirstOrDefault(one => (product ?? one).productID == one.productID && ShopService.CountOf(ShopCategory.GYMPOINT, one.productID) < one.BuyCount) is { } row)
            show(row);
        else
            ShowMessage("Popup_NotEnoughGympoint2_Title", "Popup_NotEnoughGympoint2_Desc");
    });

    /// <summary>A long text, and where the law wants it, the way to the page with all chances.</summary>
    public static void ShowOddsPopup(string stringId, string titleID, bool isEnable) => UIPopupUtil.ShowPopup("OddsPopup", new()
    {
        { UIScrollPopup.TITLE_STRING, Text(titleID) }, { UIScrollPopup.CONTENT_STRING, Text(stringId) }, { UIScrollPopup.BTN_STRING, Text("Common_Confirmation") },
        { UIOddsPopup.DETAIL_BUTTON_ENABLE, isEnable },
    });

    /// <summary>What an offer holds, with the button that goes on.</summary>
    public static void ShowInfoCRM(string titleStringID, string contentStringID, string btnString, OnClickAction onOK) => UIPopupUtil.ShowPopup("OddsPopup", new()
    {
        { UIScrollPopup.TITLE_STRING, Text(titleStringID) }, { UIScrollPopup.CONTENT_STRING, Text(contentStringID) }, { UIScrollPopup.BTN_STRING, btnString },
        { UIScrollPopup.SHOW_CANCEL, true }, { UIPopupActivity.ON_OK, onOK },
    });

    static readonly OfPlayer<eIAPGoodsType> _lacking = new(eIAPGoodsType.NONE);

    /// <summary>The goods that the shop shows first when it opens next.</summary>
    public static eIAPGoodsType selectIAPGoodsType { get => _lacking.Value; set => _lacking.Value = value; }

    public static bool CheckMoney(long price, bool isCash, bool exchangePopup, bool skipPopup)
    {
        if (TessalyExtension.GetMoney(isCash) >= price)
            return true;

        selectIAPGoodsType = isCash ? eIAPGoodsType.CASH : eIAPGoodsType.GOLD;
        if (!skipPopup && isCash)
            ShowShortagePopup();
        else if (!skipPopup && exchangePopup)
            ToastNotEnoughResource();
        return false;
    }

    /// <param name="priceType">"C", "G" or "B", as in the shop's rows.</param>
    public static bool CheckMoney(long price, string priceType)
    {
        if (AccountDataManager.WealthData?.CanPurchase(priceType, price, 0) == true)
            return true;

        switch (priceType)
        {
            // The shop has none.
            case RewardTypes.REWARD_SCOIN:
                ShowNotEnoughSCoin();
                break;
            case RewardTypes.REWARD_CASH:
                selectIAPGoodsType = eIAPGoodsType.CASH;
                ShowShortagePopup();
                break;
            case RewardTypes.REWARD_GOLD:
                ShowGoldShortagePopup();
                break;
            case RewardTypes.REWARD_FRIEND_POINT:
                ShowMessage("Popup_FriendPointWant_Title", "Popup_FriendPointWant_Desc");
                break;
        }
        return false;
    }

    public static bool CheckSCoin(long price)
    {
        var isEnough = TessalyExtension.GetMoney("B", 0) >= price;
        if (!isEnough)
            ShowNotEnoughSCoin();
        return isEnough;
    }

    /// <summary>Too few diamonds; the way out leads to the shop for them.</summary>
    public static void ShowShortagePopup(OnClickAction? onCancel = null, OnClickAction? onCloseGoldBarShop = null)
    {
        var it = new Intent { { UIPopupActivity.TITLE, Text("Popup_StarWant_Title") }, { CommonRequireResourcePopup.DESC, Text("Popup_StarWant_Des") } };
        if (onCancel != null)
            it.Add(UIPopupActivity.ON_CANCEL, onCancel);
        it.Add(CommonRequireResourcePopup.CALLBACK, () =>
        {
            UIPopupManager.instance.ClosePopup();
            if (onCloseGoldBarShop != null)
                it.Add(UIGoldBarShopPopup.OnCloseGoldBarShop, onCloseGoldBarShop);
            UIPopupUtil.ShowPopup("GoldBarShopPopup", it);
        });
        UIPopupUtil.ShowPopup("CommonRequireResourcePopup", it);
    }

    /// <summary>Too little gold; the way out sells some where the player stands.</summary>
    static void ShowGoldShortagePopup() => UIPopupUtil.ShowPopup("CommonRequireResourcePopup", new()
    {
        { UIPopupActivity.TITLE, Text("Popup_GoldWant_Title") }, { CommonRequireResourcePopup.DESC, Text("Popup_GoldWant_CashSpend_DesforShop") },
        {
            CommonRequireResourcePopup.CALLBACK, () =>
            {
                UIPopupManager.instance.ClosePopup();
                OnShowInAppPopup(UICommonInAppPopup.Gold);
            }
        },
    });

    public static void ShowNotEnoughResource(bool isCash, bool isShowCancel, Action? callback) =>
        ShowNotEnoughResource(isCash, isShowCancel, () => callback?.Invoke(), null);

    public static void ShowNotEnoughResource(bool isCash, bool showCancel, OnClickAction? okCallback, OnClickAction? cancelCallback) =>
        UIPopupUtil.ShowCommonPopup(
            Text(isCash ? "Popup_StarWant_Title" : "Popup_GoldWant_Title"), Text(isCash ? "Popup_StarWant_Des" : "Popup_GoldWant_CashSpend_DesforShop"),
            showCancel ? eCommonPopupType.OK_CANCEL : eCommonPopupType.OK, okCallback, cancelCallback,
            textYes: Text("Popup_CommonResource_Button"));

    public static void ShowNotEnoughSCoin() => ShowMessage("Popup_SuperRichLackSuperRichCoin_Title", "Popup_SuperRichLackSuperRichCoin_Desc");

    public static void ToastNotEnoughResource() => Toast.Create(Text("FeedbackToast_NotEnoughResources"), Toast.eBgColorType.Gray).Show();

    /// <summary>Tells when there is more, and who has some now.</summary>
    /// <param name="needed">What the match costs.</param>
    public static void OnOutOfStamina(long needed)
    {
        ToastNotEnoughResource();
        UIVictoryPackagePopup.Show(needed);
    }

    public static void OnClickWantStamina()
    {
        selectIAPGoodsType = eIAPGoodsType.AP;
        UIPanelManager.ShowInAppPurchase(UICommonInAppPopup.Supplies);
    }

    public static void OnFullStamina() => ShowMessage("Popup_Unserviceabillity_Title", "Popup_Unserviceabillity_ConditionDes");

    /// <summary>Asks a guest before he spends real money; all others go on at once.</summary>
    public static void CheckBuyInAppItemForGuest(Action? action)
    {
        if (GameService.isGuest)
            UIPopupUtil.ShowlllustPopup(Text("Popup_GuestGoodsPurchaseGuide_Title"), Text("Popup_GuestGoodsPurchaseGuide_Desc"), null, () => action?.Invoke(), null);
        else
            action?.Invoke();
    }

    public static void OnShowInAppPopup(int inappID)
    {
        if (UIPopupManager.available)
            UIPopupUtil.ShowInAppPopup(inappID, null, null, showBackground: true);
    }
}
