namespace Game.UI.Framework.Popups;

public static partial class UIPopupShortcut
{
    /// <summary>In lists that lead to others: the player knows himself.</summary>
    public static void ShowCannotShowMyProfile() =>
        UIPopupUtil.ShowCommonPopupByStringID("Popup_CannotShowMyProfile_Title", "Popup_CannotShowMyProfile_Desc", eCommonPopupType.OK);
}
