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

/// <summary>Points for the gym, without leaving it.</summary>
public sealed class UIGymPointShopPopup : UIShelfPopup
{
    const string NAME = "GymPointShopPopup";

    public static void Show() => UIPopupUtil.ShowPopup(NAME);

    public override void OnCreate(Intent it) => Show(ShopCategory.GYMPOINT);
}

/// <summary>Asks before a small button spends anything.</summary>
public sealed class UIPurchaseInAppPopup : UIInAppItemPopup
{
    public const string NAME = "PurchaseInAppPopup";

    public UILabel labelDesc = null!;

    public static void Show(UIShopProductBase item) => UIPopupUtil.ShowPopup(NAME, new() { { ITEM_DATA, item } });

    public override void OnCreate(Intent it)
    {
        base.OnCreate(it);
        labelDesc.text = itemData.Goods.desc;
    }

    public override void OnOK()
    {
        base.OnOK();
        itemData.OrNull()?.OnClickBuyItem();
    }
}
