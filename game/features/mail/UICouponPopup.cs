namespace Game.Features.Mail;

/// <summary>Takes the code of a coupon. What it brings comes by letter.</summary>
public sealed class UICouponPopup : UIPopupActivity
{
    /// <summary>The player went elsewhere, maybe for a code.</summary>
    bool checkClipboard;

    public UIInput inputCoupon = null!;

    [Runtime] public string couponCode { get => inputCoupon.value; set => inputCoupon.value = value; }

    public override void OnCreate(Intent it)
    {
    }

    /// <summary>The popup stays: a wrong code can be mended, and after a right one the field is free for the next.</summary>
    public override void OnOK()
    {
        if (!IsValidCoupon(couponCode))
        {
            OnWrongCoupon();
            return;
        }

        Send(couponCode, () =>
        {
            if (!isGone)
                couponCode = "";
        });
    }

    /// <summary>Uses a coupon, and says what came of it.</summary>
    public static void Send(string code, Action? onSuccess = null) => QuorinsCS.SendCouponCode(code, result =>
    {
        if (result.Equals(ExceptionCodes.COUPON_UNKNOWN) || result.Equals(ExceptionCodes.COUPON_USED))
            UIPopupUtil.ShowCommonPopupByStringID("Popup_Coupon_Refused_Title", $"Server_ErrorCode_{result.errorCode}", eCommonPopupType.OK);
        else if (!result.isSuccess)
            Prompts.current.ShowRequestFailed(result);
        if (!result.isSuccess)
            return;

        onSuccess?.Invoke();
        MessageManager.instance.UpdateSystemMessage();
        UIPopupUtil.ShowCommonPopupByStringID("Popup_Coupon_Success_Title", "Popup_Coupon_Success_Desc", eCommonPopupType.YES_NO, OnResultSuccessYes,
            textYesID: "Popup_Coupon_ToLetters", textNoID: "Common_Confirmation");
    });

    /// <summary>Whoever copied a code elsewhere comes back with it.</summary>
    protected override void FocusChanged(bool hasFocus)
    {
        if (hasFocus && checkClipboard)
            OnGetClipboardMessage(Device.clipboard.Trim());
        checkClipboard = !hasFocus;
    }

    static bool IsValidCoupon(string code) => code.Length > 0;

    static void OnWrongCoupon() => UIPopupUtil.ShowCommonPopupByStringID("Popup_Coupon_Fail_Title", "Popup_Coupon_Fail_Desc", eCommonPopupType.OK);

    void OnGetClipboardMessage(string text)
    {
        if (text.Length > 0)
            couponCode = text;
    }

    /// <summary>This popup and the settings below it make room, or the news.</summary>
    static void OnResultSuccessYes()
    {
        UIPopupManager.instance.ClosePopup();
        UIPopupManager.instance.ClosePopup();
        UIPopupUtil.ShowPopup("MailPopup");
    }
}
