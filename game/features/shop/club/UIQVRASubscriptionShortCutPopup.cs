namespace Game.Features.Shop.Club;

/// <summary>Says what members have in a place where the player has just come to an end, and leads to the club.</summary>
public sealed class UIQVRASubscriptionShortCutPopup : UIPopupActivity
{
    /// <summary>Places that have such words.</summary>
    public const string RotationShop = "RotationShop", BoxOpenReservation = "BoxOpenReservation";

    public const string NAME = "QVRASubscriptionShortCutPopup";

    /// <summary>Keys of its texts, up to the place.</summary>
    public const string POPUP_SUBSCRIPTION_SHORTCUT_TITLE = "Popup_SubscriptionShortCut_Title_", POPUP_SUBSCRIPTION_SHORTCUT_DESC = "Popup_SubscriptionShortCut_Desc_";

    public UILabel title = null!, desc = null!;

    public override void OnCreate(Intent it) => (title.text, desc.text) = (it.Get(TITLE) ?? "", it.Get(CONTENTS) ?? "");

    public void OnClickSubscribeButton()
    {
        OnCancel();
        UIQVRASubscriptionMainPopup.Show();
    }
}
