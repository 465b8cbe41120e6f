namespace Game.UI.Framework.Popups;

public static partial class UIPopupUtil
{
    public static void ShowSkillSlotPurchasePopup(SkillSlotItemData itemData, OnClickAction? onOK) => ShowPopup("SkillSlotPurchasePopup", new()
    {
        { UISkillSlotPurchasePopup.PURCHASE_TYPE, PurchasePopupType.SkillSlot }, { UISkillSlotPurchasePopup.SLOT_DATA, itemData },
        { UISkillSlotPurchasePopup.IS_CLAN_SKILL_SLOT, false }, { UIPopupActivity.ON_OK, onOK },
    });

    /// <summary>The next place for what the clan teaches.</summary>
    public static void ShowClanSkillSlotPurchasePopup(OnClickAction? onOK) => ShowPopup("SkillSlotPurchasePopup", new()
    {
        { UISkillSlotPurchasePopup.PURCHASE_TYPE, PurchasePopupType.SkillSlot }, { UISkillSlotPurchasePopup.IS_CLAN_SKILL_SLOT, true }, { UIPopupActivity.ON_OK, onOK },
    });
}
