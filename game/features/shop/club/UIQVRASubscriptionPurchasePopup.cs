namespace Game.Features.Shop.Club;

/// <summary>What a month of the club costs, on which terms, and the button that pays it.</summary>
public sealed class UIQVRASubscriptionPurchasePopup : UIPopupActivity
{
    const string NAME = "QVRASubscriptionPurchasePopup";

    public UIPriceItem price = null!;
    public UILabel join = null!;

    /// <summary>One of them shows: pay, already paid, or the promotion.</summary>
    public SceneObject subscribed = null!, promotion = null!;

    public static void Show()
    {
        if (!UIPopupManager.instance.IsShowPopup(NAME))
            UIPopupUtil.ShowPopup(NAME);
    }

    public override void OnCreate(Intent it)
    {
        var isPromotion = SubscriptionManager.IS_FREE_PROMOTION_AVAILABLE;
        subscribed.active = !SubscriptionManager.CanPay;
        promotion.active = isPromotion;
        price.sceneObject.active = SubscriptionManager.CanPay && !isPromotion;
        SetPrice(price);
        SetCaption(join);
        ShopTraceLogManager.instance.UpdateTrackingIndicators(ShopTraceLogManager.eTrackingPhase.Phase_4, 0);
    }

    public override void OnCancel()
    {
        if (!SubscriptionManager.IS_SUBSCRIBED)
            ShopTraceLogManager.instance.FinishTrackingIndicators();
        base.OnCancel();
    }

    public void OnClickPurchaseBtn() => SubscriptionManager.instance.PurchaseSubscription();

    public void OnClickFreePromotionBtn()
    {
        UIPopupManager.instance.ClosePopup();
        UIQVRASubscriptionFreePromotionPopup.Show();
    }

    public void OnClickTermsPolicyButton() => UIPopupUtil.ShowPage("Popup_SubscriptionProductInfo_Button_UserAgreements", "Popup_SubscriptionProductInfo_Button_UserAgreements_URL");

    public void OnClickPrivacy() =>
        UIPopupUtil.ShowPage("Popup_SubscriptionProductInfo_Button_PersonalInformationPolicy", "Popup_SubscriptionProductInfo_Button_PersonalInformationPolicy_URL");

    public void OnWithdrawal() => ZyvKitClient.OpenWithdraw();

    /// <summary>Members have joined already.</summary>
    internal static void SetCaption(UILabel join) => join.SetTextWithId(SubscriptionManager.IS_SUBSCRIBED ? "Club_Next" : "Club_Join");

    /// <summary>As the store has it.</summary>
    internal static void SetPrice(UIPriceItem price) => price.SetStorePrice(SubscriptionProductTable.ProductId);
}
