namespace Game.UI.Framework.Popups;

public static partial class UIPopupUtil
{
    public static void ShowSendFriendPointPopup(FriendProfileData friend, OnClickAction? OnOk, OnClickAction? OnCancel, bool showbackground = true) =>
        ShowFriendPopup("Popup_FriendPointSend_Title", Text("Popup_FriendPointSend_Desc"), friend, OnOk, OnCancel, showbackground);

    public static void ShowSendSocialFriendPointPopup(FriendProfileData friend, string message, OnClickAction? OnOk, OnClickAction? OnCancel, bool showbackground = true) =>
        ShowFriendPopup("Popup_Globalfriendmenu_Giftfriendspoint_Facebook_Title", Text(message), friend, OnOk, OnCancel, showbackground);

    static void ShowFriendPopup(string titleId, string desc, FriendProfileData friend, OnClickAction? OnOk, OnClickAction? OnCancel, bool showbackground) =>
        ShowPopup("CommonSendPopup", new()
        {
            { UIPopupActivity.TITLE, Text(titleId) }, { CommonSendPopup.NAME, Format("Popup_FriendPointSend_ReceiveName", friend.UserName) },
            { CommonSendPopup.SENDTYPELABEL, Text("Popup_FriendPointSend_ReceiveGuide") }, { CommonSendPopup.DESC, desc }, { UIPopupActivity.ON_OK, OnOk },
            { UIPopupActivity.ON_CANCEL, OnCancel }, { CommonSendPopup.FriendData, friend },
        }, showbackground);
}
