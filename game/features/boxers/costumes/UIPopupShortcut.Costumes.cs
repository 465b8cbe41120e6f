namespace Game.UI.Framework.Popups;

public static partial class UIPopupShortcut
{
    public static void ShowCostumeDetailPopup(CostumeItemData costume) =>
        UIPopupUtil.ShowPopup("CostumeDetailPopup", new() { { UICostumeDetailPopup.COSTUME_ITEM_DATA, costume } });

    /// <summary>Offers the next level of a set of clothes.</summary>
    public static void ShowBuyCostumeSet(CostumeSetData? costumeData, byte costumeLevel, OnClickAction onCallBack)
    {
        if (costumeData == null)
            return;

        var price = CommonLogicFunc.GetCostumeSetUpgradePrice(costumeData.CostumeSetRairity, costumeLevel);
        UIPopupUtil.ShowPopup("CommonCostPopup", new()
        {
            { UIPopupActivity.TITLE, Text("Popup_Costume_UnUpgrade_Title") }, { UICommonCostPopup.COST_BTN_NAME, Text("Popup_Costume_Upgrade_Button") },
            { UICommonCostPopup.COST_VALUE, price.ToString("n0", CultureInfo.CurrentCulture) },
            { UICommonCostPopup.CONTENT, Format("Popup_Costume_Upgrade_Desc_UpgradeNowGuide", costumeLevel, Text(costumeData.CostumeSetNameStringID)) + "\n"
                + Format("Popup_Costume_Upgrade_Desc_Then", CostumeSetManager.Describe(costumeData, costumeData.CostumeIdList.Count, costumeLevel + 1)) },
            { UICommonCostPopup.COST_TYPE, RewardTypes.REWARD_CASH }, { UICommonCostPopup.COST_BTN_CLICK, onCallBack },
        });
    }
}
