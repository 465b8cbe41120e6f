/*
 * Opens popups that each have a fixed template, such as web pages, coach questions, rewards,
 * costs, the pause and permissions. The methods fill an Intent under key constants that mostly
 * belong to the popup's own class, then pass it with the popup's name to ShowPopup, or to
 * QueuePopup for a row of rewards. Because both sides use the same constants, a key can be renamed
 * in one place, while the popup names are plain strings that must match by spelling. Describe
 * supplies the entries that reward popups have in common.
 */
namespace Game.UI.Framework.Popups;

public static partial class UIPopupUtil
{
    /// <summary>
    /// Used for single rewards and for queued ones, so both open the same template.
    /// </summary>
    const string RewardPopup = "CommonRewardPopup";
    /// <summary>
    /// The first id is the title when the caller gives none; the second is handed to GetRewardText
    /// for the reward's name.
    /// </summary>
    const string RewardTitle = "Popup_RewardConfrim_Title", RewardColor = "Popup_RewardConfrim_Label_Color";

    /// <param name="title">Over the page; without one it says that there is news.</param>
    public static void ShowWebviewPopup(string url, string? title = null) => ShowPopup("WebviewPopup", new() { { UIWebviewPopup.URL, url }, { UIPopupActivity.TITLE, title } });

    /// <summary>A page of the game's own. Each language has its title and its address.</summary>
    public static void ShowPage(string titleId, string addressId) =>
        ShowWebviewPopup(Configuration.Instance.AddressOf(StringTable.Instance.GetItem(addressId)), StringTable.Instance.GetItem(titleId));

    /// <summary>A question that a coach asks.</summary>
    public static void ShowlllustPopup(string title, string message, string? lllustPath, OnClickAction? OnOK, OnClickAction? OnCancel) =>
        ShowlllustPopup(title, message, lllustPath, eCommonPopupType.OK_CANCEL, OnOK, OnCancel, "Common_Popup_Button_Yes_Color", "Common_Popup_Button_No_Color");

    /// <summary>
    /// The picture path goes to the popup as it is, null included; no folder is put in front and no
    /// default is chosen here.
    /// </summary>
    public static void ShowlllustPopup(string title, string message, string? lllustPath, eCommonPopupType type, OnClickAction? OnOK, OnClickAction? OnCancel,
        string? yesColorID, string? noColorID) => ShowPopup("CommonlllustPopup", new()
        {
            { UIPopupActivity.TITLE, title }, { UIPopupActivity.CONTENTS, message }, { UIPopupActivity.ON_OK, OnOK }, { UIPopupActivity.ON_CANCEL, OnCancel }, { UICommonPopup.POPUP_TYPE, type },
            { PopupCaptions.YES_COLORID, yesColorID }, { PopupCaptions.NO_COLORID, noColorID }, { UICommonlllustPopup.COACH_MESH_ILLUST, lllustPath },
        });

    public static void ShowHelpPopup(HelpPopupType popupType, bool showBackground = true) => ShowPopup("CommonHelpPopup", new() { { CommonHelpPopup.TYPE, popupType } }, showBackground);

    public static void ShowRewardPopup(CommonReward reward, string title, string rewardDesc, Intent? it = null, bool showBackground = true)
    {
        // Entries that the caller put into its own Intent reach the popup together with the ones
        // added here.
        it ??= new();
        Describe(it, reward, title);
        it.Add(CommonRewardPopup.DESC, rewardDesc);
        ShowPopup(RewardPopup, it, showBackground);
    }

    /// <summary>One popup for each reward, the last reward first. The action runs when the player has seen all.</summary>
    public static void InsertRewardPopup(IReadOnlyList<RewardItem>? rewards, OnClickAction? onAction, bool showBackground = true)
    {
        // Runs from the last index down to 0. A null or empty list gives a start of -1, so no
        // popup is queued and onAction goes nowhere.
        for (var i = (rewards?.Count ?? 0) - 1; i >= 0; i--)
        {
            var it = new Intent();
            Describe(it, new(rewards![i]), null);
            // With three rewards the indexes come as 2, 1, 0, so the action sits on the popup
            // queued last.
            if (i == 0)
                it.Add(UIPopupActivity.ON_OK, onAction);
            QueuePopup(RewardPopup, it, showBackground);
        }
    }

    /// <summary>
    /// POPUP_TYPE here is the constant of CommonImagePopup with a value of CommonImagePopupType;
    /// the constant and the enum of the common popup do not belong in this Intent.
    /// </summary>
    public static void ShowImagePopup(string title, string content, string imagePath, OnClickAction? onOK, OnClickAction? onCancel,
        bool showBackground = true) => ShowPopup("CommonImagePopup", new()
        {
            { UIPopupActivity.TITLE, title }, { UIPopupActivity.CONTENTS, content }, { CommonImagePopup.IMAGE, imagePath }, { UIPopupActivity.ON_OK, onOK }, { UIPopupActivity.ON_CANCEL, onCancel },
            { CommonImagePopup.POPUP_TYPE, CommonImagePopupType.OK_CANCEL },
        }, showBackground);

    /// <summary>
    /// Title and message are finished text, and both actions may be null.
    /// </summary>
    public static void ShowCrackerReportPopup(string title, string message, OnClickAction? onOK, OnClickAction? onCancel) =>
        ShowPopup("CrackUserReportPopup", new() { { UIPopupActivity.TITLE, title }, { UIPopupActivity.CONTENTS, message }, { UIPopupActivity.ON_OK, onOK }, { UIPopupActivity.ON_CANCEL, onCancel } });

    /// <summary>
    /// Takes no callbacks, so the caller does not learn from here what the player chose.
    /// </summary>
    public static void ShowReviewPopup() => ShowPopup("ReviewPopup", new() { { UIPopupActivity.TITLE, Text("Popup_Review_Title") }, { UIPopupActivity.CONTENTS, Text("Popup_Review_Desc") } });

    public static void ShowPausedPopup(string strRedBtn, OnClickAction? OnOK, OnClickAction? OnCancel, bool skipLimitGuide, Intent? it = null)
    {
        it ??= new();
        // The key is added only with a real action, so a missing action shows as a missing key and
        // not as a null value.
        if (OnOK != null)
            it.Add(UIPopupActivity.ON_OK, OnOK);
        if (OnCancel != null)
            it.Add(UIPopupActivity.ON_CANCEL, OnCancel);
        it.Add(UIPausedPopup.RED_BTN, strRedBtn);
        it.Add(UIPausedPopup.SKIP_LIMIT_GUIDE, skipLimitGuide);
        ShowPopup("PausePopup", it);
    }

    /// <summary>
    /// The keys come from two classes: the price, its type and CLOSE_ON_OK from UICommonCostPopup,
    /// the actions and the confirm text from UICommonNewCostPopup. With closeOnOk false the caller
    /// takes on closing the popup after OnOK.
    /// </summary>
    public static void ShowCommonCostPopup(string title, string message, string costValue, string costType, string confirm, OnClickAction? OnOK, bool closeOnOk,
        OnClickAction? OnClose) => ShowPopup("CommonNewCostPopup", new()
        {
            { UIPopupActivity.TITLE, title }, { UIPopupActivity.CONTENTS, message }, { UICommonCostPopup.COST_VALUE, costValue },
            { UICommonCostPopup.COST_TYPE, costType }, { UICommonNewCostPopup.ON_NEXT, OnOK }, { UICommonNewCostPopup.ON_CLOSE, OnClose },
            { UICommonCostPopup.CLOSE_ON_OK, closeOnOk }, { UICommonNewCostPopup.TEXT_CONFIRM, confirm },
        });

    /// <summary>Another account of that platform has a game already; OK changes to it.</summary>
    public static void ShowLinkErrorAlreadyExist(PlatformType platformType, string? userName, int level)
    {
        // The lambda keeps platformType, so the account changes when OK is pressed and not when
        // the popup opens.
        var it = new Intent { { UIPopupActivity.ON_OK, (OnClickAction)(() => GameService.Change(platformType)) } };
        // A null name means that nothing is known to show, so the level is left out as well.
        if (userName != null)
        {
            it.Add(UIGameHistoryFoundPopup.LEVEL, level);
            it.Add(UIGameHistoryFoundPopup.USER_NAME, userName);
        }
        ShowPopup("GameHistoryFoundPopup", it);
    }

    public static void ShowAccessToLobbyPopup()
    {
        // The title is passed as an id and not looked up here.
        ShowPopup("PermissionInGamePopup", new() { { UIPopupActivity.TITLE, "Popup_Access_Data_Request1" } });
        // The depth can be set only once the popup is there, so this follows ShowPopup. It reaches
        // the popup that is current at this moment; without one the call is skipped.
        UIPopupManager.instance.CurPopup?.SetDepth(AboveEverything);
    }

    /// <summary>
    /// The three texts arrive finished. The action goes under the popup's own ACTION key and not
    /// under ON_OK.
    /// </summary>
    public static void ShowPermissionExplainPopup(OnClickAction? action, string title, string explainMain, string explainSub)
    {
        ShowPopup("PermissionExplainPopup",
            new() { { UIPopupActivity.TITLE, title }, { PermissionExplainPopup.EXPLAINMAIN, explainMain }, { PermissionExplainPopup.EXPLAINSUB, explainSub },
            { PermissionExplainPopup.ACTION, action } });
        // Must stay the next step after ShowPopup, or the depth could land on another popup.
        UIPopupManager.instance.CurPopup?.SetDepth(AboveEverything);
    }

    /// <summary>
    /// Fills an Intent with the reward, its title, its description and its coloured name. Only a
    /// null title is replaced by the general one.
    /// </summary>
    static void Describe(Intent it, CommonReward reward, string? title)
    {
        it.Add(CommonRewardPopup.REWARD, reward);
        it.Add(UIPopupActivity.TITLE, title ?? Text(RewardTitle));
        it.Add(CommonRewardPopup.DESC, reward.GetRewardDesc());
        it.Add(CommonRewardPopup.NAME, reward.GetRewardText(RewardColor));
    }
}
