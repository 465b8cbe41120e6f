namespace Game.UI.Framework;

/// <summary>Asked before something is paid for or put away: runs the action, or offers a way out.</summary>
public static class ResourceShortage
{
    /// <param name="onActionWithHC">Pays with diamonds instead.</param>
    /// <param name="requiredHC">What it costs in diamonds, where that is a price of its own; else the gold is exchanged.</param>
    public static bool CheckSoftCurrency(int requiredSC, Action? onSuccess, Action? onActionWithHC, int? requiredHC = null)
    {
        if (TessalyExtension.GetMoney(isCash: false) >= requiredSC)
        {
            onSuccess?.Invoke();
            return true;
        }

        var diamonds = requiredHC ?? CommonLogicFunc.GetCurrencyExchangeDiaCost(requiredSC);
        OfferDiamonds(diamonds, () => CheckHardCurrency(diamonds, () =>
        {
            UIPopupManager.instance.ClosePopup();
            onActionWithHC?.Invoke();
        }));
        return false;
    }

    /// <summary>The whole price is turned into diamonds, not only what is missing.</summary>
    public static void OfferExchange(int gold, OnClickAction pay) => OfferDiamonds(CommonLogicFunc.GetCurrencyExchangeDiaCost(gold), pay);

    static void OfferDiamonds(int price, OnClickAction pay) => UIPopupUtil.QueuePopup("CommonRequireResourcePopup", Require(
        Text("Popup_GoldWant_Title"), StringTable.Instance.Format("Popup_GoldWant_CashSpend_Des") ?? "", Text("Popup_GoldWant_Button_Action"), price, pay));

    public static bool CheckHardCurrency(long requiredHC, Action? onSuccess)
    {
        if (TessalyExtension.GetMoney(isCash: true) < requiredHC)
        {
            UIPopupShortcut.ShowShortagePopup();
            return false;
        }
        onSuccess?.Invoke();
        return true;
    }

    public static void CheckInventory(int added, Action? onSuccess)
    {
        if (UIPopupShortcut.CheckGearInventory(added, skipPopup: false, onHCShort: null))
            onSuccess?.Invoke();
    }

    /// <summary>Data of the popup that asks for diamonds.</summary>
    internal static Intent Require(string title, string desc, string button, int price, OnClickAction pay) => new()
    {
        { UIPopupActivity.TITLE, title }, { CommonRequireResourcePopup.DESC, desc }, { CommonRequireResourcePopup.BTN_LABEL, button },
        { CommonRequireResourcePopup.PRICE_TYPE, RewardTypes.REWARD_CASH }, { CommonRequireResourcePopup.PRICE, price.ToString(CultureInfo.InvariantCulture) },
        { CommonRequireResourcePopup.CALLBACK, pay },
    };

    static string Text(string id) => StringTable.Instance.GetItem(id);
}
