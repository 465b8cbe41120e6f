/*
 * Shows plain messages and questions, from a single OK to two free buttons. The overloads of
 * ShowCommonPopup narrow down to one that builds the Intent, and that one calls the Intent
 * overload, which picks the popup and hands it to UIPopupManager. ShowOneTwoPopup builds its own
 * Intent and joins at that last step. The variants with string ids look up the texts first and
 * then take the same way. AskBeforeLoss gives the first button no action and puts the loss on the
 * second.
 */
namespace Game.UI.Framework.Popups;

public static partial class UIPopupUtil
{
    /// <summary>
    /// Shared by the messages about a linked platform, both the offers and the successes.
    /// </summary>
    const string PlatformTitle = "OptionPopup_Alert_PlatformConnected_Title";

    /// <param name="needInput">Above the input blocker, while that is up.</param>
    public static void ShowCommonPopup(Intent it, bool showBackground, bool needInput)
    {
        // The title has no tables yet, and its popup needs none.
        var name = GameManager.curGameMode == null ? "SystemCommonPopup" : "CommonPopup";
        // Calls the manager directly, because NeedInput has to be set on the request before it is
        // shown.
        UIPopupManager.instance.ShowPopup(new(name, it, showBackground) { NeedInput = needInput });
    }

    /// <param name="textYes">On the main button.</param>
    /// <param name="isLabelHelperKeyChanged">The text on the main button is a key.</param>
    public static void ShowCommonPopup(string title, string message, eCommonPopupType type, OnClickAction? OnOK = null, OnClickAction? OnCancel = null,
        string? textYes = null, string? textNo = null, bool isLabelHelperKeyChanged = false) => ShowCommonPopup(new()
        {
            { UIPopupActivity.TITLE, title }, { UIPopupActivity.CONTENTS, message }, { UICommonPopup.POPUP_TYPE, type },
            { UIPopupActivity.ON_OK, OnOK }, { UIPopupActivity.ON_CANCEL, OnCancel },
            { type == eCommonPopupType.YES_NO ? PopupCaptions.ON_YES_NAME : PopupCaptions.ON_OK_NAME, textYes },
            { PopupCaptions.ON_NO_NAME, type == eCommonPopupType.YES_NO ? textNo : null },
            { UICommonPopup.CHANGE_LABEL_HELPER_KEY, isLabelHelperKeyChanged },
        }, showBackground: true, needInput: false);

    /// <summary>
    /// No actions are passed, so closing it has no further effect on the caller.
    /// </summary>
    public static void ShowCommonPopup(string title, string message) => ShowCommonPopup(title, message, eCommonPopupType.OK);

    /// <summary>
    /// The one action fills both slots, so it is there for the button shown and for a cancel alike.
    /// The caller cannot tell from it which way the popup was closed.
    /// </summary>
    public static void ShowCommonPopup(string title, string message, bool isOK, OnClickAction? OnAction) =>
        ShowCommonPopup(title, message, isOK ? eCommonPopupType.OK : eCommonPopupType.CANCEL, OnAction, OnAction);

    /// <summary>
    /// Both keys are looked up here; finished text belongs in the overload with title and message.
    /// </summary>
    public static void ShowCommonPopupWithStringID(string titleKey, string messageKey, bool isOK, OnClickAction? OnAction) =>
        ShowCommonPopup(Text(titleKey), Text(messageKey), isOK, OnAction);

    public static void ShowCommonPopup(string title, string message, bool isYesNo, OnClickAction? OnOK, OnClickAction? OnCancel, string? yesColorID, string? noColorID) =>
        ShowCommonPopup(title, message, isYesNo ? eCommonPopupType.YES_NO : eCommonPopupType.OK_CANCEL, OnOK, OnCancel, isYesNo ? yesColorID : noColorID);

    public static void ShowCommonPopupByStringID(string titleID, string messageID, eCommonPopupType type, OnClickAction? OnOK = null, OnClickAction? OnCancel = null,
        string? textYesID = null, string? textNoID = null, bool isLabelHelperKeyChanged = false)
    {
        // With isLabelHelperKeyChanged the popup expects a key on the main button, so the id goes
        // through without a lookup. Otherwise it becomes text, and a null or empty id stays as it
        // is.
        var yes = isLabelHelperKeyChanged || string.IsNullOrEmpty(textYesID) ? textYesID : Text(textYesID);
        // An empty id becomes null. The text has an effect with YES_NO only, since the called
        // overload drops it for the other types.
        var no = string.IsNullOrEmpty(textNoID) ? null : Text(textNoID);
        ShowCommonPopup(Text(titleID), Text(messageID), type, OnOK, OnCancel, yes, no, isLabelHelperKeyChanged);
    }

    /// <param name="restart">Whichever way it is closed, the game starts again.</param>
    public static void ShowSystemError(string title, string message, bool restart)
    {
        // Without a restart an empty action is passed instead of null. The same action goes to OK
        // and to cancel, so neither way of closing gets round the restart.
        OnClickAction done = restart ? QuorinsKitController.Instance.Restart : static () => { };
        ShowCommonPopup(title, message, eCommonPopupType.OK, done, done);
    }

    /// <param name="onClose">Comes first, whichever way it is closed.</param>
    public static void ShowOneTwoPopup(
        string title, string message, OnClickAction? onButton1, OnClickAction? onButton2, string? textButton1, string? textButton2, OnClickAction? onClose = null)
    {
        // Two free buttons need actions and captions under keys of their own, which the overload
        // with a type does not fill. Closing without a choice is a third way out and goes under
        // ON_CANCEL.
        ShowCommonPopup(new()
        {
            { UIPopupActivity.TITLE, title }, { UIPopupActivity.CONTENTS, message }, { UICommonPopup.POPUP_TYPE, eCommonPopupType.ONE_TWO },
            { UICommonPopup.INTENT_ONETWO_ON_ONE, onButton1 }, { UICommonPopup.INTENT_ONETWO_ON_TWO, onButton2 },
            { UICommonPopup.INTENT_ONETWO_ONE_NAME, textButton1 }, { UICommonPopup.INTENT_ONETWO_TWO_NAME, textButton2 }, { UIPopupActivity.ON_CANCEL, onClose },
        }, showBackground: true, needInput: false);
    }

    /// <summary>Asks before something is gone. The yellow button, which Enter presses, leaves all as it is.</summary>
    public static void AskBeforeLoss(
        string title, string message, string lose, OnClickAction onLose, string keepID = "Common_Button_Cancel", OnClickAction? onClose = null) =>
        ShowOneTwoPopup(title, message, null, onLose, Text(keepID), lose, onClose);

    /// <inheritdoc cref="AskBeforeLoss"/>
    public static void AskBeforeLossByStringID(
        string titleID, string messageID, string loseID, OnClickAction onLose, string keepID = "Common_Button_Cancel", OnClickAction? onClose = null) =>
        AskBeforeLoss(Text(titleID), Text(messageID), Text(loseID), onLose, keepID, onClose);

    /// <summary>
    /// Linking starts in onClick; this method just asks.
    /// </summary>
    public static void ShowLinkGooglePlayPopup(OnClickAction? onClick) => ShowLinkPopup(onClick, "OptionPopup_Alert_GoogleConnect_Button");

    /// <summary>
    /// Reports a finished link; it does not link anything itself.
    /// </summary>
    public static void ShowSuccessLinkFacebookPopup() => ShowCommonPopup(Text(PlatformTitle), Text("OptionPopup_Alert_FBConnected_Common_Desc"));

    public static void ShowSuccessLinkApplePopup() => ShowCommonPopup(Text(PlatformTitle), Text("OptionPopup_Alert_AppleConnected_Common_Desc"));

    /// <summary>
    /// The button is a text id. No cancel action is passed, so declining the offer runs nothing of
    /// the caller's.
    /// </summary>
    static void ShowLinkPopup(OnClickAction? onClick, string button) =>
        ShowCommonPopup(Text(PlatformTitle), Text("OptionPopup_Alert_PlatformConnected_Desc"), eCommonPopupType.OK_CANCEL, onClick, textYes: Text(button));
}
