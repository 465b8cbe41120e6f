namespace Game.UI.Framework.Popups;

public static partial class UIPopupShortcut
{
    /// <summary>A house, a car or a servant.</summary>
    public static void ShowSuperRichDetailPopup(SuperRichData itemData)
    {
        if (!UIPopupManager.instance.IsShowPopup(UISuperRichDetailPopup.PREFAB_NAME))
            UIPopupUtil.ShowPopup(UISuperRichDetailPopup.PREFAB_NAME, new() { { UISuperRichDetailPopup.INTENT_KEY_SUPERRICH_DATA, itemData } });
    }
}
