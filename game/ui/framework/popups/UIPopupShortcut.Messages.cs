namespace Game.UI.Framework.Popups;

public static partial class UIPopupShortcut
{
    const string Coach = "Textures/Coach_illust/CoachMesh_illust_Coach099";

    /// <summary>Too few diamonds; the way out leads to the shop for them.</summary>
    public static void ShowShortagePopup(OnClickAction? onCancel = null, OnClickAction? onCloseGoldBarShop = null)
    {
        var it = new Intent { { UIPopupActivity.TITLE, Text("Popup_StarWant_Title") }, { CommonRequireResourcePopup.DESC, Text("Popup_StarWant_Des") } };
        if (onCancel != null)
            it.Add(UIPopupActivity.ON_CANCEL, onCancel);
        it.Add(CommonRequireResourcePopup.CALLBACK, () =>
        {
            UIPopupManager.instance.ClosePopup();
            if (onCloseGoldBarShop != null)
                it.Add(UIGoldBarShopPopup.OnCloseGoldBarShop, onCloseGoldBarShop);
            UIPopupUtil.ShowPopup("GoldBarShopPopup", it);
        });
        UIPopupUtil.ShowPopup("CommonRequireResourcePopup", it);
    }

    /// <summary>Too little gold; the way out sells some where the player stands.</summary>
    static void ShowGoldShortagePopup() => UIPopupUtil.ShowPopup("CommonRequireResourcePopup", new()
    {
        { UIPopupActivity.TITLE, Text("Popup_GoldWant_Title") }, { CommonRequireResourcePopup.DESC, Text("Popup_GoldWant_CashSpend_DesforShop") },
        {
            CommonRequireResourcePopup.CALLBACK, () =>
            {
                UIPopupManager.instance.ClosePopup();
                OnShowInAppPopup(UICommonInAppPopup.Gold);
            }
        },
    });

    public static void ShowNotEnoughResource(bool isCash, bool isShowCancel, Action? callback) =>
        ShowNotEnoughResource(isCash, isShowCancel, () => callback?.Invoke(), null);

    public static void ShowNotEnoughResource(bool isCash, bool showCancel, OnClickAction? okCallback, OnClickAction? cancelCallback) =>
        UIPopupUtil.ShowCommonPopup(
            Text(isCash ? "Popup_StarWant_Title" : "Popup_GoldWant_Title"), Text(isCash ? "Popup_StarWant_Des" : "Popup_GoldWant_CashSpend_DesforShop"),
            showCancel ? eCommonPopupType.OK_CANCEL : eCommonPopupType.OK, okCallback, cancelCallback,
            textYes: Text("Popup_CommonResource_Button"));

    public static void ShowNotEnoughSCoin() => ShowMessage("Popup_SuperRichLackSuperRichCoin_Title", "Popup_SuperRichLackSuperRichCoin_Desc");

    public static void ToastNotEnoughResource() => Toast.Create(Text("FeedbackToast_NotEnoughResources"), Toast.eBgColorType.Gray).Show();

    /// <summary>Tells when there is more, and who has some now.</summary>
    public static void OnOutOfStamina()
    {
        ToastNotEnoughResource();
        UIVictoryPackagePopup.Show();
    }

    public static void ShowExchangePopup(OnClickAction? OnCancel) => ToastNotEnoughResource();

    public static void OnClickWantStamina()
    {
        selectIAPGoodsType = eIAPGoodsType.AP;
        UIPanelManager.ShowInAppPurchase(UICommonInAppPopup.Supplies);
    }

    /// <summary>In lists that lead to others: the player knows himself.</summary>
    public static void ShowCannotShowMyProfile() =>
        UIPopupUtil.ShowCommonPopupByStringID("Popup_CannotShowMyProfile_Title", "Popup_CannotShowMyProfile_Desc", eCommonPopupType.OK);

    public static void OnFullStamina() => ShowMessage("Popup_Unserviceabillity_Title", "Popup_Unserviceabillity_ConditionDes");

    /// <summary>Reminds a guest that his progress hangs on this device. True: the caller stops, and closing the popup goes on.</summary>
    public static bool CheckBuyItemForGuestUser(OnClickAction? onClose)
    {
        if (GameService.isGuest)
            OnGuestConnectPopup(Text("Popup_GuestGoodsPurchaseGuide_Title"), Text("Popup_GuestGoodsPurchaseGuide_Desc"), onClose);
        return GameService.isGuest;
    }

    public static void OnGuestConnectPopup(string title, string contents, OnClickAction? onClose) => UIPopupUtil.ShowPopup("CommonlllustPopup", new()
    {
        { UIPopupActivity.TITLE, title }, { UIPopupActivity.CONTENTS, contents }, { UIPopupActivity.ON_OK, (OnClickAction)OnRequestLogout }, { UIPopupActivity.ON_CANCEL, onClose },
        { UICommonPopup.POPUP_TYPE, eCommonPopupType.YES_NO }, { UICommonlllustPopup.COACH_MESH_ILLUST, Coach },
        { PopupCaptions.ON_YES_NAME, Text("Popup_GuestGoodsPurchaseGuide_Button_LogIn") }, { PopupCaptions.YES_COLORID, "Common_Popup_Button_Yes_Color" },
        { PopupCaptions.ON_NO_NAME, Text("Popup_GuestGoodsPurchaseGuide_Button_Close") }, { PopupCaptions.NO_COLORID, "Common_Popup_Button_No_Color" },
    });

    /// <summary>Asks a guest before he spends real money; all others go on at once.</summary>
    public static void CheckBuyInAppItemForGuest(Action? action)
    {
        if (GameService.isGuest)
            UIPopupUtil.ShowCommonPopup(Text("Popup_GuestGoodsPurchaseGuide_Title"), Text("Popup_GuestGoodsPurchaseGuide_Desc"), eCommonPopupType.OK_CANCEL, () => action?.Invoke());
        else
            action?.Invoke();
    }

    public static void CheckTutorialForGuestUser()
    {
        if (GameService.isGuest)
            OnGuestConnectPopup(Text("Popup_TutorialComplete_KakaoLogIn_Title"), Text("Popup_TutorialComplete_KakaoLogIn_Desc"), null);
    }

    public static void ShowConvertChannellingPopup() =>
        UIPopupUtil.ShowCommonPopup(Text("Popup_KakaoLogIn_Title"), Text("Popup_KakaoLogIn_Desc"), eCommonPopupType.YES_NO, OnRequestLogout);

    /// <summary>Signing in elsewhere starts in the options, so that nobody leaves a game by a wrong press.</summary>
    public static void OnRequestLogout()
    {
    }

    /// <summary>Tells that the other one has a shield.</summary>
    /// <returns>False when something else is wrong.</returns>
    public static bool ShowShield(int exceptionCode)
    {
        if ((ExceptionCodes)exceptionCode is not (ExceptionCodes.PLAYER_SUPER_PROTECTION or ExceptionCodes.PLAYER_GOLD_PROTECTION))
            return false;

        var (title, text, picture) = exceptionCode == (int)ExceptionCodes.PLAYER_SUPER_PROTECTION
            ? ("Popup_SuperShielderGuide_Title", "Popup_SuperShielderGuide_Desc", "ZRH_InappGUI_itm_Battleshield")
            : ("Popup_GoldShielderGuide_Title", "Popup_GoldShielderGuide_Desc", "ZRH_InappGUI_itm_Goldshield");
        UIPopupUtil.ShowImagePopup(Text(title), Text(text), $"Textures/Reward_Icon/{picture}", null, null, showBackground: true);
        return true;
    }

    /// <summary>Tells that a challenger plays no more.</summary>
    /// <returns>False when something else is wrong.</returns>
    public static bool ShowUnavailableTarget(int exceptionCode)
    {
        if (exceptionCode != (int)ExceptionCodes.REVENGE_TARGET_UNAVAILABLE)
            return false;

        ShowMessage("Popup_DefenseRecordUnavailabletarget_Title", "Popup_DefenseRecordUnavailabletarget_Desc");
        return true;
    }

    /// <summary>Tells why a match against a ranker can't start.</summary>
    public static void CanNotStartRankerMatchPopup(int exceptionCode)
    {
        if (ShowShield(exceptionCode))
            return;

        var why = (ExceptionCodes)exceptionCode switch
        {
            ExceptionCodes.MATCH_LOGIN_USER => "Popup_RankerMatchLocked_LoginMember_Desc",
            ExceptionCodes.MATCH_NOT_ENOUGH_RANKER_POINT => "Popup_RankerMatchLocked_NoChance_Desc",
            ExceptionCodes.RANKER_MATCH_NOT_ENOUGH_LEADER_SCORE => "Popup_RankerMatchLocked_TargetNotEnoughLeaderScore_Desc",
            ExceptionCodes.MATCH_ALREADY_FIGHT_USER => "Popup_RankerMatch_AlreadyFight_Desc",
            ExceptionCodes.RANKER_MATCH_PROTECTION => "Popup_RankerMatchLocked_NowProtected_Desc",
            _ => null,
        };
        if (why != null)
            ShowMessage("Popup_RankerMatchLocked_Title", why);
    }

    public static void OnShowInAppPopup(int inappID)
    {
        if (UIPopupManager.available)
            UIPopupUtil.ShowInAppPopup(inappID, null, null, showBackground: true);
    }

    public static void ShowGameCenterProgress() => ShowProgress("GameCenter");

    public static void ShowGooglePlusProgress() => ShowProgress("GooglePlus");

    public static void ShowFacebookProgress() => ShowProgress("Facebook");

    static void ShowProgress(string platform) =>
        UIPopupUtil.ShowProgressPopup(Text($"Popup_{platform}_Progress_Title"), Text($"Popup_{platform}_Progress_Desc"));
}
