namespace Game.Features.Shop.Counter;

/// <summary>One shelf of the shop as a popup, for a player who is short of something where he stands.</summary>
public abstract class UIShelfPopup : UIPopupActivity
{
    /// <summary>Cards on a lit sheet.</summary>
    const string Look = "_Sheet";

    /// <summary>Holds the shelf.</summary>
    public SceneObject grid = null!;

    public override void OnClose()
    {
    }

    protected void Show(ShopCategory category) => ShopService.RequestShopProductData((result, products) =>
    {
        if (isGone)
            return;
        if (result.isSuccess)
            UIShopOrder.CreateCategory(grid, category, products!, Look);
    });
}
