namespace Game.UI.Framework.Popups;

public static partial class UIPopupShortcut
{
    /// <summary>A place stays free though the boxer knows something for it. Without a cross in the corner: one would think that it only closes the question.</summary>
    /// <param name="onDismissMode">The player leaves all the same.</param>
    public static void ShowRemindEquipSkill(int slotIdx, OnClickAction onOK, OnClickAction onDismissMode) => UIPopupUtil.ShowCommonPopup(new()
    {
        { UIPopupActivity.TITLE, Text("Popup_SkillSlotEmptyGuide_Title") },
        { UIPopupActivity.CONTENTS, Text(slotIdx == SkillTable.STANCE_SLOTIDX ? "Popup_SkillSlotEmptyGuide_Desc_StanceSkill" : "Popup_SkillSlotEmptyGuide_Desc") },
        { UICommonPopup.POPUP_TYPE, eCommonPopupType.YES_NO }, { UICommonPopup.HIDE_CLOSE_BUTTON, true },
        { UIPopupActivity.ON_OK, onOK }, { PopupCaptions.ON_YES_NAME, Text("Popup_SkillSlotEmptyGuide_Button_SkillEquip") },
        { UIPopupActivity.ON_CANCEL, onDismissMode }, { PopupCaptions.ON_NO_NAME, Text("Popup_SkillSlotEmptyGuide_Button_Exit") },
    }, showBackground: true, needInput: false);
}
