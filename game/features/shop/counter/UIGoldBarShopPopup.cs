namespace Game.Features.Shop.Counter;

/// <summary>One shelf of the shop as a popup, for a player who is short of something where he stands.</summary>
public abstract class UIShelfPopup : UIPopupActivity
{
    /// <summary>Cards on a lit sheet.</summary>
    const string Look = "_Sheet";

    public UIShopOrder itemOrder = null!;

    public override void OnClose()
    {
    }

    protected void Show(ShopCategory category) => ShopService.RequestShopProductData((result, products) =>
    {
        if (isGone)
            return;
        if (result.isSuccess)
            itemOrder.CreateCategory(category, products!, Look);
    });
}

/// <summary>More diamonds, wherever they run out.</summary>
public sealed class UIGoldBarShopPopup : UIShelfPopup
{
    public static readonly IntentKey<OnClickAction> OnCloseGoldBarShop = new();

    OnClickAction? _onClose;

    public override void OnCreate(Intent it)
    {
        _onClose = it.Get(OnCloseGoldBarShop);
        Show(ShopCategory.CASH);
    }

    public override void OnClose() => _onClose?.Invoke();
}

/// <summary>Diamonds, gold or supplies, by the number of their list.</summary>
public sealed class UICommonInAppPopup : UIShelfPopup
{
    public static readonly IntentKey<int> APP_ID = new();

    public UILabelHelper title = null!;

    public override void OnCreate(Intent it)
    {
        SetOnOK(it);
        SetOnCancel(it);
        var list = it.Get(APP_ID);
        title.SetTextWithId(list == 0 ? "Popup_CashProductList_Title" : "Popup_GoldProductList_Title");
        Show(list switch { 0 => ShopCategory.CASH, 1 => ShopCategory.GOLD, _ => ShopCategory.OTHER });
    }
}
