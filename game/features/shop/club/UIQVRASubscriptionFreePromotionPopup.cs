namespace Game.Features.Shop.Club;

/// <summary>The first month just now, which brings another one.</summary>
public sealed class UIQVRASubscriptionFreePromotionPopup : UIPopupActivity
{
    const string NAME = "QVRASubscriptionFreePromotionPopup";

    public UIPriceItem price = null!;

    public static void Show() => UIPopupUtil.ShowPopup(NAME);

    public override void OnCreate(Intent it) => UIQVRASubscriptionPurchasePopup.SetPrice(price);

    public override void OnCancel()
    {
        ShopTraceLogManager.instance.FinishTrackingIndicators();
        base.OnCancel();
    }

    public void OnClickFreePromotionBtn() => SubscriptionManager.instance.PurchaseSubscription();
}
