namespace Game.Features.Shop.Counter;

/// <summary>A shelf of the shop: the cards of one kind of products, in the server's order.</summary>
public sealed class UIShopOrder : SceneComponent
{
    readonly List<UIShopProductBase> _productList = [];

    public UIGrid grid = null!;

    [Runtime] public ShopCategory CategoryType { get; private set; }

    public IReadOnlyList<UIShopProductBase> ProductList => _productList;

    /// <summary>Puts what is on sale onto the shelf.</summary>
    /// <param name="look">Of the cards; empty for those on dark ground.</param>
    public void CreateCategory(ShopCategory category, ShopManager.ShopProductInfo products, string look = "")
    {
        RemoveProductAll();
        CategoryType = category;
        foreach (var product in products.GetShopProductList(category))
        {
            if (ShopPurchaseTable.Instance.GetPurchaseData(product.productId) is { used: true } row && UIShopProductBase.CreateSlot(grid.transform, row, look) is { } card)
                _productList.Add(card);
        }
        grid.Reposition();
    }

    public void RefreshUI() => _productList.ForEach(card => card.Refresh());

    void RemoveProductAll()
    {
        _productList.ForEach(card => card.sceneObject.Destroy());
        _productList.Clear();
    }
}
