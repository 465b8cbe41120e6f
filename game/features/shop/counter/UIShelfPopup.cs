namespace Game.Features.Shop.Counter;

/// <summary>One shelf of the shop as a popup, for a player who is short of something where he stands.</summary>
public abstract class UIShelfPopup : UIPopupActivity
{
    /// <summary>Cards on a lit sheet.</summary>
    const string Look = "_Sheet";

    /// <summary>Holds the shelf.</summary>
    public SceneObject grid = null!;

    /// <summary>None before the server answered.</summary>
    protected UIShopOrder? itemOrder { get; private set; }

    protected void Show(ShopCategory category) => ShopService.RequestShopProductData((result, products) =>
    {
        if (isGone || !result.isSuccess)
            return;
        itemOrder = UIShopOrder.CreateCategory(grid, category, products!, Look);
        OnShelf();
    });

    protected virtual void OnShelf()
    {
    }
}
