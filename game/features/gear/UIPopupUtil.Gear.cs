namespace Game.UI.Framework.Popups;

public static partial class UIPopupUtil
{
    /// <summary>What all gloves of a boxer weigh, and what he carries.</summary>
    /// <param name="isInfo">The player asked; else these gloves would be too many.</param>
    public static void ShowCostOverPopup(bool isInfo, int resultCost) => ShowPopup("CommonCostPopup", new()
    {
        { UIPopupActivity.TITLE, Text(isInfo ? "Popup_GlovesEquiplimitInfo_Title" : "Popup_GlovesEquiplimit_Title") },
        { UICommonCostPopup.CONTENT, Text(isInfo ? "Common_Cost_AddConditionDesInfo_9999" : "Common_Cost_AddConditionDes_9999") },
        { UICommonCostPopup.COST_BTN_NAME, Text("Popup_CommonRankUp_Button_OK_Color") }, { UICommonCostPopup.COST_TYPE, "S" },
        { UICommonCostPopup.COST_VALUE, Format(isInfo ? "Popup_GlovesEquiplimitInfo_CostQuantity" : "Popup_GlovesEquiplimit_CostQuantity", resultCost, GameItemManager.GetGloveCostMax()) },
    });

    public static void ShowGloveResultPopup(Intent it, OnClickAction? onCloseAction)
    {
        it.Add(UIPopupActivity.ON_OK, onCloseAction);
        it.Add(UIPopupActivity.ON_CANCEL, onCloseAction);
        ShowPopup("GloveResultPopup", it);
    }
}
