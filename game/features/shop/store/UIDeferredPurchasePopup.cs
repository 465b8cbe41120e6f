namespace Game.Features.Shop.Store;

/// <summary>Tells that the goods come when the payment does.</summary>
public sealed class UIDeferredPurchasePopup : UIPopupActivity
{
    public static void Show() => UIPopupUtil.ShowPopup("DeferredPurchasePopup");

    public override void OnCreate(Intent it)
    {
    }
}
