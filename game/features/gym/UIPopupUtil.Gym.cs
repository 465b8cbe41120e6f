namespace Game.UI.Framework.Popups;

public static partial class UIPopupUtil
{
    public static void ShowGoodsSlotPurchasePopup(int price, OnClickAction? onOK) =>
        ShowPopup("SkillSlotPurchasePopup",
            new() { { UISkillSlotPurchasePopup.PURCHASE_TYPE, PurchasePopupType.GoodsSlot }, { UISkillSlotPurchasePopup.GOODS_SLOT_PRICE, price },
            { UIPopupActivity.ON_OK, onOK } });
}
