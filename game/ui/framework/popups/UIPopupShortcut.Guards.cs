/*
 * Checks whether the player can pay a price or has room for more gear, and tells the player when
 * the answer is no. A caller goes on with true and stops with false. Buying room runs apart from
 * the check: CheckGearInventory returns false at once, and its popup may later lead through
 * CheckMoney to OnPurchaseInventory, so the caller has to check again afterwards. Shortages of
 * cash or gold can leave the missing currency in selectIAPGoodsType.
 */
namespace Game.UI.Framework.Popups;

public static partial class UIPopupShortcut
{
    /// <summary>The goods that the shop shows first when it opens next.</summary>
    public static eIAPGoodsType selectIAPGoodsType { get; set; } = eIAPGoodsType.NONE;

    public static bool CheckMoney(long price, bool isCash, bool exchangePopup, bool skipPopup)
    {
        if (TessalyExtension.GetMoney(isCash) >= price)
            return true;

        // Set even when skipPopup is true, so a caller that shows its own message still leaves the
        // missing goods marked.
        selectIAPGoodsType = isCash ? eIAPGoodsType.CASH : eIAPGoodsType.GOLD;
        // Short cash opens the popup whatever exchangePopup says. Short gold gives a toast if
        // exchangePopup is set, and otherwise the false result is the sole sign.
        if (!skipPopup && isCash)
            ShowShortagePopup();
        else if (!skipPopup && exchangePopup)
            ToastNotEnoughResource();
        return false;
    }

    /// <param name="priceType">"C", "G" or "B", as in the shop's rows.</param>
    public static bool CheckMoney(long price, string priceType)
    {
        // While WealthData is null the comparison with true fails, so the player counts as unable
        // to pay.
        if (AccountDataManager.WealthData?.CanPurchase(priceType, price, 0) == true)
            return true;

        // A price type outside these three cases gets false without a popup.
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

    /// <summary>Whether so many pieces more find room. Otherwise a popup offers to make some.</summary>
    public static bool CheckGearInventory(int added, bool skipPopup, Action? onHCShort)
    {
        var (max, count) = (QuorinsInventory.Instance.InventoryMaxCount, QuorinsInventory.GetItemCount(GameItemCategory.GEAR));
        // The first test refuses a full inventory even when added is 0. The second subtracts, so
        // that a very large added cannot overflow the sum. With max 100 and count 98, added 2
        // passes (98 <= 98) and added 3 does not (98 <= 97).
        if (count < max && count <= max - added)
            return true;

        // A full inventory of 100 with added 0 would give 0 missing places, so the text names at
        // least 1.
        var missing = Math.Max(1, count + added - max);
        // Without a next step there is nothing to sell, so the popup just states the shortage.
        if (InventoryCostTable.Instance.GetNextItem(max) is not { } step)
        {
            UIPopupUtil.QueuePopup("CommonPopup", new()
            {
                { UIPopupActivity.TITLE, Text("Popup_GlovesInvenFull_Title") }, { UIPopupActivity.CONTENTS, Format("Popup_GlovesInvenFull_Desc", missing) },
                { UICommonPopup.POPUP_TYPE, eCommonPopupType.OK }, { UIPopupActivity.ON_OK, null }, { UIPopupActivity.ON_CANCEL, null },
                { PopupCaptions.YES_COLORID, "Common_Popup_Button_Yes_Color" }, { PopupCaptions.NO_COLORID, "Common_Popup_Button_No_Color" },
                { PopupCaptions.ON_YES_NAME, Text("Common_Confirmation") },
            });
            return false;
        }

        UIPopupUtil.QueuePopup("CommonRequireResourcePopup", ResourceShortage.Require(
            Text("Popup_GlovesInvenFull_Title"), Format("Popup_GlovesInvenFull_ExpandNowDesc", missing),
            Text("Popup_GlovesInvenExpend_Button_ExpandInventory"), step.Price, () =>
            {
                // The shortage popup is held back only if onHCShort is there to take over;
                // skipPopup alone does not silence it. On a shortage the inventory popup stays
                // open.
                if (!CheckMoney(step.Price, isCash: true, exchangePopup: false, skipPopup && onHCShort != null))
                {
                    onHCShort?.Invoke();
                    return;
                }
                UIPopupManager.instance.ClosePopup();
                OnPurchaseInventory(null);
            }));
        return false;
    }

    /// <summary>Offers more room for gear at a price in diamonds.</summary>
    public static void ShowInventoryPurchasePopup(string title, string desc, int price, Action? onPurchaseSuccess) =>
        UIPopupUtil.QueuePopup("CommonCostPopup", new()
        {
            { UIPopupActivity.TITLE, title }, { UICommonCostPopup.CONTENT, desc }, { UICommonCostPopup.COST_TYPE, RewardTypes.REWARD_CASH }, { UICommonCostPopup.CLOSE_ON_OK, false },
            { UICommonCostPopup.COST_BTN_NAME, Text("Popup_GlovesInvenExpend_PurchaseGuide_Button_SlotOpen") },
            { UICommonCostPopup.COST_VALUE, Format("Common_CashCost_Color", price.ToString("n0", CultureInfo.CurrentCulture)) },
            { UICommonCostPopup.COST_BTN_CLICK, (OnClickAction)(() => ResourceShortage.CheckHardCurrency(price, () =>
            {
                // CLOSE_ON_OK is false, so the popup has to be closed here before the purchase
                // starts.
                UIPopupManager.instance.ClosePopup();
                OnPurchaseInventory(onPurchaseSuccess);
            })) },
        });

    /// <summary>Buys the next extension.</summary>
    public static void OnPurchaseInventory(Action? onPurchaseSuccess)
    {
        // Looked up before the request, so that the message in the reply names the step that
        // belonged to the size at that time.
        var step = InventoryCostTable.Instance.GetNextItem(QuorinsInventory.Instance.InventoryMaxCount);
        GameItemService.RequestPurchaseInventory(GameManager.curGameMode?.ModeId == GameType.ShowGloveShop, result =>
        {
            // A failed purchase ends here, without the callback or the closing message.
            if (!result.isSuccess)
                return;
            onPurchaseSuccess?.Invoke();
            UIPopupUtil.ShowCommonPopup(Text("Popup_GlovesInvenExpend_Complete_Title"), Format("Popup_GlovesInvenExpend_Complete_Desc", step?.DeltaCount));
        });
    }
}
