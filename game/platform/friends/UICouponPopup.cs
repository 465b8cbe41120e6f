namespace Game.Platform.Friends;

/// <summary>Takes the code of a coupon. What it brings comes by letter.</summary>
public sealed class UICouponPopup : UIPopupActivity
{
    public UIInput inputCoupon = null!;

    public override void OnCreate(Intent it)
    {
    }

    public override void OnClose()
    {
    }

    /// <summary>The popup stays until a code was right.</summary>
    public override void OnOK()
    {
        if (inputCoupon.value.Length == 0)
        {
            UIPopupUtil.ShowCommonPopupByStringID("Popup_Coupon_Fail_Title", "Popup_Coupon_Fail_Desc", eCommonPopupType.OK);
            return;
        }

        QuorinsCS.SendCouponCode(inputCoupon.value, result =>
        {
            if (result.isSuccess)
                UIPopupUtil.ShowCommonPopupByStringID("Popup_Coupon_Success_Title", "Popup_Coupon_Success_Desc", eCommonPopupType.YES_NO, OnResultSuccessYes,
                    textYesID: "Popup_Coupon_ToLetters", textNoID: "Common_Confirmation");
        });
    }

    /// <summary>Whoever copied a code elsewhere comes back with it.</summary>
    protected override void FocusChanged(bool hasFocus)
    {
        if (hasFocus && Device.clipboard.Trim() is { Length: > 0 } text)
            inputCoupon.value = text;
    }

    /// <summary>This popup and the settings below it make room.</summary>
    static void OnResultSuccessYes()
    {
        UIPopupManager.instance.ClosePopup();
        UIPopupManager.instance.ClosePopup();
        UIPopupUtil.ShowPopup("MailPopup");
    }
}
