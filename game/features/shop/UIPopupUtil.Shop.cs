namespace Game.UI.Framework.Popups;

public static partial class UIPopupUtil
{
    public static void ShowInAppPopup(int appID, OnClickAction? onOK, OnClickAction? onCancel, bool showBackground = true) =>
        ShowPopup("CommonInAppPopup", new() { { UICommonInAppPopup.APP_ID, appID }, { UIPopupActivity.ON_OK, onOK }, { UIPopupActivity.ON_CANCEL, onCancel } }, showBackground);
}
