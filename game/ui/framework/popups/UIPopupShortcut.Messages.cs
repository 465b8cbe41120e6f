/*
 * Invites guests to sign in and shows the progress of a platform's sign-in.
 * CheckTutorialForGuestUser supplies the texts for one such moment, and OnGuestConnectPopup builds
 * the popup for any caller.
 */
namespace Game.UI.Framework.Popups;

public static partial class UIPopupShortcut
{
    /// <summary>
    /// The type is YES_NO, so the captions go under the yes and no keys while the actions stay
    /// under ON_OK and ON_CANCEL.
    /// </summary>
    public static void OnGuestConnectPopup(string title, string contents, OnClickAction? onClose) => UIPopupUtil.ShowPopup("CommonlllustPopup", new()
    {
        { UIPopupActivity.TITLE, title }, { UIPopupActivity.CONTENTS, contents }, { UIPopupActivity.ON_OK, (OnClickAction)OnRequestLogout }, { UIPopupActivity.ON_CANCEL, onClose },
        { UICommonPopup.POPUP_TYPE, eCommonPopupType.YES_NO },
        { PopupCaptions.ON_YES_NAME, Text("Popup_GuestGoodsPurchaseGuide_Button_LogIn") }, { PopupCaptions.YES_COLORID, "Common_Popup_Button_Yes_Color" },
        { PopupCaptions.ON_NO_NAME, Text("Popup_GuestGoodsPurchaseGuide_Button_Close") }, { PopupCaptions.NO_COLORID, "Common_Popup_Button_No_Color" },
    });

    /// <summary>
    /// Players who are not guests see nothing. No close action is passed.
    /// </summary>
    public static void CheckTutorialForGuestUser()
    {
        if (GameService.isGuest)
            OnGuestConnectPopup(Text("Popup_TutorialComplete_KakaoLogIn_Title"), Text("Popup_TutorialComplete_KakaoLogIn_Desc"), null);
    }

    /// <summary>Signing in elsewhere starts in the options, so that nobody leaves a game by a wrong press.</summary>
    public static void OnRequestLogout()
    {
    }

    /// <summary>
    /// The platform is the middle part of both text ids: "Google" gives
    /// Popup_Google_Progress_Title, so its spelling must match the string table.
    /// </summary>
    static void ShowProgress(string platform) =>
        UIPopupUtil.ShowProgressPopup(Text($"Popup_{platform}_Progress_Title"), Text($"Popup_{platform}_Progress_Desc"));
}
