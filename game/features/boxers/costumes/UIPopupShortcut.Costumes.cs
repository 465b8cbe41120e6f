namespace Game.UI.Framework.Popups;

public static partial class UIPopupShortcut
{
    public static void ShowCostumeDetailPopup(CostumeItemData costume) =>
        UIPopupUtil.ShowPopup("CostumeDetailPopup", new() { { UICostumeDetailPopup.COSTUME_ITEM_DATA, costume } });
}
