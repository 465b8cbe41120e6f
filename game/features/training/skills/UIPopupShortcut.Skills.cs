namespace Game.UI.Framework.Popups;

public static partial class UIPopupShortcut
{
    /// <summary>A place stays free though the boxer knows something for it.</summary>
    /// <param name="onDismissMode">The player leaves all the same.</param>
    public static void ShowRemindEquipSkill(int slotIdx, OnClickAction onOK, OnClickAction onDismissMode) => UIPopupUtil.ShowCommonPopupByStringID("Popup_SkillSlotEmptyGuide_Title",
        slotIdx == SkillTable.STANCE_SLOTIDX ? "Popup_SkillSlotEmptyGuide_Desc_StanceSkill" : "Popup_SkillSlotEmptyGuide_Desc",
        eCommonPopupType.YES_NO, onOK, onDismissMode, "Popup_SkillSlotEmptyGuide_Button_SkillEquip", "Popup_SkillSlotEmptyGuide_Button_Exit");
}
