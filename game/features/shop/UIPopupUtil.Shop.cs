namespace Game.UI.Framework.Popups;

public static partial class UIPopupUtil
{
    /// <summary>A picture that one can buy.</summary>
    public static void ShowPurchaseImagePopup(string title, string contentText, string contentImagePath, string purchaseButtonText, bool isCash, int cost,
        OnClickAction? onPurchase, bool showBackground = true) => ShowPopup("CommonPurchaseImagePopup", new()
        {
            { UIPopupActivity.TITLE, title }, { CommonPurchaseImagePopup.CONTENTS_TEXT, contentText },
            { CommonPurchaseImagePopup.CONTENTS_IMAGE, contentImagePath }, { PopupCaptions.ON_OK_NAME, purchaseButtonText }, { UIPopupActivity.ON_OK, onPurchase },
            { CommonPurchaseImagePopup.PURCHASE_COST_TYPE, isCash ? RewardTypes.REWARD_CASH : RewardTypes.REWARD_GOLD },
            { CommonPurchaseImagePopup.PURCHASE_COST_AMOUNT, cost.ToString(CultureInfo.InvariantCulture) }, { UIPopupActivity.ON_CANCEL, null },
        }, showBackground);

    public static void ShowInAppPopup(int appID, OnClickAction? onOK, OnClickAction? onCancel, bool showBackground = true) =>
        ShowPopup("CommonInAppPopup", new() { { UICommonInAppPopup.APP_ID, appID }, { UIPopupActivity.ON_OK, onOK }, { UIPopupActivity.ON_CANCEL, onCancel } }, showBackground);
}
