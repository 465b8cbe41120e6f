/*
 * Opens the popups of single features: rewards, gifts to friends, purchases, coach questions,
 * boxes, account links and permissions. A typical method fills an Intent, a set of values under
 * string keys, and passes it with the popup's name to ShowPopup, or to QueuePopup for a row of
 * rewards. The keys are the contract with the popup, so a key changed here must change there too.
 * Describe fills the common part of a reward, CoachPicture turns a name into a path, and
 * ShowFriendPopup serves both kinds of gifts to friends.
 */
namespace Game.UI.Framework.Popups;

public static partial class UIPopupUtil
{
    /// <summary>
    /// DefaultCoach is a full path already, so CoachPicture returns it without putting the folder
    /// in front again.
    /// </summary>
    const string RewardPopup = "CommonRewardPopup", CoachFolder = "Textures/Coach_illust/", DefaultCoach = CoachFolder + "CoachMesh_illust_Coach099";
    /// <summary>
    /// RewardTitle is looked up in the string table, while RewardColor goes to GetRewardText as it
    /// is. Both are ids, so their spelling has to stay as it is there.
    /// </summary>
    const string RewardTitle = "Popup_RewardConfrim_Title", RewardColor = "Popup_RewardConfrim_Label_Color";

    /// <param name="title">Over the page; without one it says that there is news.</param>
    public static void ShowWebviewPopup(string url, string? title = null) => ShowPopup("WebviewPopup", new() { ["URL"] = url, ["TITLE"] = title });

    /// <summary>A question that a coach asks.</summary>
    public static void ShowlllustPopup(string title, string message, string? lllustPath, OnClickAction? OnOK, OnClickAction? OnCancel) =>
        ShowlllustPopup(title, message, CoachPicture(lllustPath), eCommonPopupType.OK_CANCEL, OnOK, OnCancel, "Common_Popup_Button_Yes_Color", "Common_Popup_Button_No_Color");

    /// <summary>
    /// Takes the whole path of the picture. The shorter overload puts a bare name through
    /// CoachPicture first; a bare name given here would reach the popup without its folder.
    /// </summary>
    public static void ShowlllustPopup(string title, string message, string lllustPath, eCommonPopupType type, OnClickAction? OnOK, OnClickAction? OnCancel,
        string? yesColorID, string? noColorID) => ShowPopup("CommonlllustPopup", new()
        {
            ["TITLE"] = title, ["CONTENTS"] = message, ["ON_OK"] = OnOK, ["ON_CANCEL"] = OnCancel, ["POPUP_TYPE"] = type,
            ["YES_COLORID"] = yesColorID, ["NO_COLORID"] = noColorID, ["COACH_MESH_ILLUST"] = lllustPath,
        });

    /// <summary>
    /// Takes a bare picture name, as CoachPicture adds the folder. The popup has one button and a
    /// close button, but ON_CANCEL is null, so onOK is the one callback it receives.
    /// </summary>
    public static void ShowIllustOKPopup(string title, string message, string? OkName, string? lllustPath, OnClickAction? OnOK) => ShowPopup("CommonlllustPopup", new()
    {
        ["TITLE"] = title, ["CONTENTS"] = message, ["ON_OK"] = OnOK, ["ON_CANCEL"] = null, ["POPUP_TYPE"] = eCommonPopupType.OK,
        ["ON_OK_NAME"] = OkName, ["COACH_MESH_ILLUST"] = CoachPicture(lllustPath), ["SHOW_CLOSE_BUTTON"] = true,
    });

    public static void ShowHelpPopup(HelpPopupType popupType, bool showBackground = true) => ShowPopup("CommonHelpPopup", new() { ["TYPE"] = popupType }, showBackground);

    /// <param name="toMail">The reward lies in the mail.</param>
    public static void ShowRewardPopup(RewardItem rewardData, bool toMail, string? title = null, Intent? it = null, bool showBackground = true)
    {
        // An Intent from the caller is filled in place, so it holds the reward's entries after the
        // call. Other entries the caller put there travel along to the popup.
        it ??= new();
        Describe(it, new(rewardData), title);
        it["SENDMAIL"] = toMail;
        ShowPopup(RewardPopup, it, showBackground);
    }

    public static void ShowRewardPopup(CommonReward reward, string title, string rewardDesc, Intent? it = null, bool showBackground = true)
    {
        it ??= new();
        Describe(it, reward, title);
        // Describe has just stored the reward's own description under this key, so the caller's
        // text has to come after it to stand.
        it["DESC"] = rewardDesc;
        ShowPopup(RewardPopup, it, showBackground);
    }

    /// <summary>What friends bring who came.</summary>
    public static void ShowRewardPopup(GameFriendInviteData? inviteData, bool showBackground = true)
    {
        // Null data, a null list and an empty list all end here without a popup.
        if (inviteData?.Rewards is not { Count: > 0 } rewards)
            return;
        // Only the first reward is shown, even when the list holds more.
        var reward = new CommonReward(rewards[0]);
        // Read once without a colour id, because the same text serves as the name and as a part of
        // the description.
        var name = reward.GetRewardText(null);
        ShowPopup(RewardPopup, new()
        {
            ["REWARD"] = reward, ["TITLE"] = Text("Popup_FriendInviteRewardGet_Title"), ["DESC"] = Format("Popup_FriendInviteRewardGet_Desc", name),
            ["NAME"] = name, ["PREVREWARD"] = true,
        }, showBackground);
    }

    /// <summary>One popup for each reward, the last reward first. The action runs when the player has seen all.</summary>
    public static void InsertRewardPopup(IReadOnlyList<RewardItem>? rewards, OnClickAction? onAction, bool showBackground = true)
    {
        // A null list counts as 0, so the loop starts at -1 and does nothing; onAction is then not
        // handed to a popup. Three rewards are queued as 2, 1, 0.
        for (var i = (rewards?.Count ?? 0) - 1; i >= 0; i--)
        {
            var it = new Intent();
            Describe(it, new(rewards![i]), null);
            // Index 0 is queued last, so this popup carries the action. On an earlier one it would
            // run while rewards were still waiting.
            if (i == 0)
                it["ON_OK"] = onAction;
            QueuePopup(RewardPopup, it, showBackground);
        }
    }

    /// <summary>
    /// Title and description are fixed here; only the friend and the two actions come from the
    /// caller.
    /// </summary>
    public static void ShowSendFriendPointPopup(FriendProfileData friend, OnClickAction? OnOk, OnClickAction? OnCancel, bool showbackground = true) =>
        ShowFriendPopup("Popup_FriendPointSend_Title", Text("Popup_FriendPointSend_Desc"), friend, OnOk, OnCancel, showbackground);

    /// <summary>
    /// The message is a text id and is looked up here, so finished text must not be passed.
    /// </summary>
    public static void ShowSendSocialFriendPointPopup(FriendProfileData friend, string message, OnClickAction? OnOk, OnClickAction? OnCancel, bool showbackground = true) =>
        ShowFriendPopup("Popup_Globalfriendmenu_Giftfriendspoint_Facebook_Title", Text(message), friend, OnOk, OnCancel, showbackground);

    /// <summary>A picture that one can buy.</summary>
    public static void ShowPurchaseImagePopup(string title, string contentText, string contentImagePath, string purchaseButtonText, bool isCash, int cost,
        OnClickAction? onPurchase, bool showBackground = true) => ShowPopup("CommonPurchaseImagePopup", new()
        {
            ["TITLE"] = title, ["CONTENTS_TEXT"] = contentText, ["CONTENTS_IMAGE"] = contentImagePath, ["ON_OK_NAME"] = purchaseButtonText, ["ON_OK"] = onPurchase,
            ["PURCHASE_COST_TYPE"] = isCash ? "C" : "G", ["PURCHASE_COST_AMOUNT"] = cost.ToString(CultureInfo.InvariantCulture), ["ON_CANCEL"] = null,
        }, showBackground);

    /// <summary>
    /// The type comes from CommonImagePopupType and not from eCommonPopupType, though the key has
    /// the same name as in the coach popups.
    /// </summary>
    public static void ShowImagePopup(string title, string content, string imagePath, OnClickAction? onOK, OnClickAction? onCancel,
        bool showBackground = true) => ShowPopup("CommonImagePopup", new()
        {
            ["TITLE"] = title, ["CONTENTS"] = content, ["IMAGE"] = imagePath, ["ON_OK"] = onOK, ["ON_CANCEL"] = onCancel,
            ["POPUP_TYPE"] = CommonImagePopupType.OK_CANCEL,
        }, showBackground);

    public static void ShowInAppPopup(int appID, OnClickAction? onOK, OnClickAction? onCancel, bool showBackground = true) =>
        ShowPopup("CommonInAppPopup", new() { ["APP_ID"] = appID, ["ON_OK"] = onOK, ["ON_CANCEL"] = onCancel }, showBackground);

    /// <summary>
    /// Shares its popup with ShowGoodsSlotPurchasePopup. PURCHASE_TYPE tells the two uses apart:
    /// this one brings SLOT_DATA, the other GOODS_SLOT_PRICE.
    /// </summary>
    public static void ShowSkillSlotPurchasePopup(object itemData, OnClickAction? onOK) => ShowPopup("SkillSlotPurchasePopup", new()
    {
        ["PURCHASE_TYPE"] = PurchasePopupType.SkillSlot, ["SLOT_DATA"] = itemData, ["IS_CLAN_SKILL_SLOT"] = false, ["ON_OK"] = onOK,
    });

    public static void ShowGoodsSlotPurchasePopup(int price, OnClickAction? onOK) =>
        ShowPopup("SkillSlotPurchasePopup", new() { ["PURCHASE_TYPE"] = PurchasePopupType.GoodsSlot, ["GOODS_SLOT_PRICE"] = price, ["ON_OK"] = onOK });

    public static void ShowCrackerReportPopup(string title, string message, OnClickAction? onOK, OnClickAction? onCancel) =>
        ShowPopup("CrackUserReportPopup", new() { ["TITLE"] = title, ["CONTENTS"] = message, ["ON_OK"] = onOK, ["ON_CANCEL"] = onCancel });

    public static void ShowReviewPopup() => ShowPopup("ReviewPopup", new() { ["TITLE"] = Text("Popup_Review_Title"), ["CONTENTS"] = Text("Popup_Review_Desc") });

    /// <param name="it">Must not hold these keys yet.</param>
    public static void ShowPausedPopup(string strRedBtn, OnClickAction? OnOK, OnClickAction? OnCancel, bool skipLimitGuide, Intent? it = null)
    {
        it ??= new();
        // Without a callback the key is left out altogether, instead of being stored with null.
        if (OnOK != null)
            it.AddIntentData("ON_OK", OnOK);
        if (OnCancel != null)
            it.AddIntentData("ON_CANCEL", OnCancel);
        it.AddIntentData("RED_BTN", strRedBtn);
        it.AddIntentData("SKIP_LIMIT_GUIDE", skipLimitGuide);
        ShowPopup("PausePopup", it);
    }

    /// <summary>
    /// The cost arrives as finished text, so the caller formats the number. The actions go under
    /// ON_NEXT and ON_CLOSE here, not under ON_OK and ON_CANCEL.
    /// </summary>
    public static void ShowCommonCostPopup(string title, string message, string costValue, string costType, string confirm, OnClickAction? OnOK, bool closeOnOk,
        OnClickAction? OnClose) => ShowPopup("CommonNewCostPopup", new()
        {
            ["TITLE"] = title, ["CONTENTS"] = message, ["COST_VALUE"] = costValue, ["COST_TYPE"] = costType, ["ON_NEXT"] = OnOK, ["ON_CLOSE"] = OnClose,
            ["CLOSE_ON_OK"] = closeOnOk, ["TEXT_CONFIRM"] = confirm,
        });

    public static void ShowGloveResultPopup(Intent it, OnClickAction? onCloseAction)
    {
        // Written into the caller's Intent, which must not be null. The rest of the result has to
        // be in it already.
        it["ON_CANCEL"] = onCloseAction;
        ShowPopup("GloveResultPopup", it);
    }

    /// <summary>
    /// The popup's name comes from the box data if it has a non-empty OpenSequenceName. An unknown
    /// box, a null name or an empty one falls back to RewardBoxOpenPopup.
    /// </summary>
    public static void ShowBoxOpenPopup(int boxID, List<GameItemReward> rewardList, int productID = 0, OnClickAction? action = null)
    {
        var it = new Intent { ["BOX_ID"] = boxID, ["REWARD_LIST"] = rewardList, ["ACTION"] = action };
        // The default of 0 means no product, and then the key stays absent.
        if (productID > 0)
            it["PRODUCT_ID"] = productID;

        // A box may have an opening of its own.
        ShowPopup(BoxTable.Instance.GetBoxData(boxID) is { OpenSequenceName.Length: > 0 } box ? box.OpenSequenceName : "RewardBoxOpenPopup", it);
    }

    /// <summary>Another account of that platform has a game already; OK changes to it.</summary>
    public static void ShowLinkErrorAlreadyExist(PlatformType platformType, string? userName, int level)
    {
        var it = new Intent { ["ON_OK"] = (OnClickAction)(() => GameService.Change(platformType)) };
        // Level and name go in together or not at all: without a name the level is dropped too.
        if (userName != null)
            (it["LEVEL"], it["USER_NAME"]) = (level, userName);
        ShowPopup("GameHistoryFoundPopup", it);
    }

    public static void ShowAccessToLobbyPopup()
    {
        ShowPopup("PermissionInGamePopup", new() { ["TITLE"] = "Popup_Access_Data_Request1" });
        // Acts on whichever popup is current, so it must follow ShowPopup directly, with no other
        // popup opened in between. If there is no current popup, nothing is raised.
        UIPopupManager.instance.CurPopup?.SetDepth(AboveEverything);
    }

    /// <summary>
    /// Passes the text id itself as the title, as the lobby request does, but leaves the popup at
    /// its normal depth.
    /// </summary>
    public static void ShowAccessToPohtoPopup() => ShowPopup("PermissionInGamePopup", new() { ["TITLE"] = "Popup_Access_Data_Request2" });

    public static void ShowPermissionExplainPopup(OnClickAction? action, string title, string explainMain, string explainSub)
    {
        ShowPopup("PermissionExplainPopup", new() { ["TITLE"] = title, ["EXPLAINMAIN"] = explainMain, ["EXPLAINSUB"] = explainSub, ["ACTION"] = action });
        // The explanation is raised in the same way as the lobby request, after it has been
        // opened.
        UIPopupManager.instance.CurPopup?.SetDepth(AboveEverything);
    }

    /// <summary>Nothing asks before such a mission any more.</summary>
    public static void ShowSuperrichMissionPopup(int staffMissionID, Action? onSelect) => onSelect?.Invoke();

    /// <summary>
    /// "Coach_A" gives Textures/Coach_illust/Coach_A; null or an empty name gives the default
    /// picture.
    /// </summary>
    static string CoachPicture(string? name) => string.IsNullOrEmpty(name) ? DefaultCoach : CoachFolder + name;

    /// <summary>
    /// Writes the four entries that a reward popup shares. A null title falls back to the general
    /// reward title. Callers that want another description set DESC afterwards.
    /// </summary>
    static void Describe(Intent it, CommonReward reward, string? title)
    {
        it["REWARD"] = reward;
        it["TITLE"] = title ?? Text(RewardTitle);
        it["DESC"] = reward.GetRewardDesc();
        it["NAME"] = reward.GetRewardText(RewardColor);
    }

    /// <summary>
    /// The title comes as an id but the description as finished text, because the callers get it in
    /// different ways. The friend goes along whole under FriendData, besides the name shown on the
    /// popup.
    /// </summary>
    static void ShowFriendPopup(string titleId, string desc, FriendProfileData friend, OnClickAction? OnOk, OnClickAction? OnCancel, bool showbackground) =>
        ShowPopup("CommonSendPopup", new()
        {
            ["TITLE"] = Text(titleId), ["NAME"] = Format("Popup_FriendPointSend_ReceiveName", friend.UserName),
            ["SENDTYPELABEL"] = Text("Popup_FriendPointSend_ReceiveGuide"), ["DESC"] = desc, ["ON_OK"] = OnOk, ["ON_CANCEL"] = OnCancel, ["FriendData"] = friend,
        }, showbackground);
}
