namespace Game.Features.Shop.Counter;

/// <summary>More diamonds, wherever they run out.</summary>
public sealed class UIGoldBarShopPopup : UIShelfPopup
{
    public static readonly IntentKey<OnClickAction> OnCloseGoldBarShop = new();

    OnClickAction? _onClose;

    /// <summary>The first purchase of all brings twice as many.</summary>
    public SceneObject _firstPurchaseNotice = null!;

    /// <summary>Explains the marks of friends on the cards.</summary>
    public SceneObject _purchaseFriendInvite = null!;

    public override void OnCreate(Intent it)
    {
        _onClose = it.Get(OnCloseGoldBarShop);
        ShowNotices();
        Show(ShopCategory.CASH);
    }

    public override void OnClose() => _onClose?.Invoke();

    /// <summary>A purchase ends what the notices promise, and the cards hear of it.</summary>
    protected override void OnShelf()
    {
        ShowNotices();
        foreach (var card in itemOrder?.ProductList ?? [])
            card.onRefresh = ShowNotices;
    }

    void ShowNotices()
    {
        _firstPurchaseNotice.active = AccountDataManager.WealthData is { IsFirstPurchase: true };
        _purchaseFriendInvite.active = itemOrder?.ProductList.Any(card => card.IsFriendInvite) == true;
    }
}
