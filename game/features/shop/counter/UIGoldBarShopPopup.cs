namespace Game.Features.Shop.Counter;

/// <summary>More diamonds, wherever they run out.</summary>
public sealed class UIGoldBarShopPopup : UIShelfPopup
{
    public static readonly IntentKey<OnClickAction> OnCloseGoldBarShop = new();

    OnClickAction? _onClose;

    /// <summary>The first purchase of all brings twice as many.</summary>
    public SceneObject _firstPurchaseNotice = null!;

    public override void OnCreate(Intent it)
    {
        _onClose = it.Get(OnCloseGoldBarShop);
        _firstPurchaseNotice.active = AccountDataManager.WealthData is { IsFirstPurchase: true };
        Show(ShopCategory.CASH);
    }

    public override void OnClose() => _onClose?.Invoke();
}
