namespace Game.Features.Shop.Counter;

// UIShopOrder.Rotation.cs   how the shelf of the day is filled anew

/// <summary>A shelf of the shop: the cards of one kind of products, in the server's order. Their times run while it shows.</summary>
public sealed partial class UIShopOrder : SceneComponent
{
    readonly List<UIShopProductBase> _productList = [];
    SimpleRenderTexture? _character;

    public UIGrid grid = null!;

    [Runtime] public ShopCategory CategoryType { get; private set; }

    public IReadOnlyList<UIShopProductBase> ProductList => _productList;

    /// <summary>Puts what is on sale onto the shelf.</summary>
    /// <param name="look">Of the cards; empty for those on dark ground.</param>
    public void CreateCategory(ShopCategory category, ShopManager.ShopProductInfo products, string look = "")
    {
        RemoveProductAll();
        CategoryType = category;
        AttachRenderTexture(look.Length == 0 ? ShopPurchaseTable.Instance.orderList.Find(row => row.gearItemType == category)?.Animation ?? "" : "");
        foreach (var product in products.GetShopProductList(category).OrderBy(product => IsLimitReached(category, product.productId)))
        {
            if (ShopPurchaseTable.Instance.GetPurchaseData(product.productId) is { used: true } row && !ShopManager.IsClosed(category, row)
                && UIShopProductBase.CreateSlot(grid.transform, row, look) is { } card)
                _productList.Add(card);
        }
        grid.Reposition();
        UpdateRotationState();
    }

    /// <summary>The shopkeeper stands before what he praises.</summary>
    /// <param name="animation">None for a shelf that speaks for itself.</param>
    void AttachRenderTexture(string animation)
    {
        if (animation.Length > 0)
            (_character = grid.transform.AttatchObject<SimpleRenderTexture>("prefabs/ui/uiitems/ShopCharacter"))?.PlayAnimationHelper(animation);
    }

    /// <summary>The offers of an event.</summary>
    public void CreateGroup(GroupCRM group)
    {
        RemoveProductAll();
        CategoryType = ShopCategory.EVENT;
        foreach (var row in group.GroupProductIDs.Select(ShopPurchaseTable.Instance.GetPurchaseData).OfType<CRMProductData>())
        {
            if (grid.transform.AttatchObject<UIShopProductCRMGroup>("prefabs/ui/uiitems/ShopProductEVENT") is not { } card)
                continue;
            card.SetGroupCrmData(group, row);
            card.onChoose = chosen => chosen.OnOpenInfoPopup();
            _productList.Add(card);
        }
        grid.Reposition();
        UpdateRotationState();
    }

    /// <summary>Supplies that the player can't buy any more stand last.</summary>
    static bool IsLimitReached(ShopCategory category, int productId) =>
        category == ShopCategory.OTHER && ShopPurchaseTable.Instance.GetPurchaseData(productId) is OtherProductData { AddSaleCount: > 0 } row
        && AccountDataManager.WealthData?.GetLimitedProductInfo(productId)?.BuyCount >= row.AddSaleCount;

    public void RefreshUI() => _productList.ForEach(card => card.RefreshSlotUI());

    protected override void Enabled()
    {
        StartRoutine(UpdateTime());
        SubscriptionManager.instance.OnCompletePurchaseSubscription += UpdateRotationState;
        UpdateRotationState();
    }

    protected override void Disabled()
    {
        if (SubscriptionManager.available)
            SubscriptionManager.instance.OnCompletePurchaseSubscription -= UpdateRotationState;
    }

    IEnumerator UpdateTime()
    {
        while (true)
        {
            yield return new WaitFor.Seconds(1);
            foreach (var card in _productList.ToList())
                card.UpdateTime();
        }
    }

    void RemoveProductAll()
    {
        _productList.ForEach(card => card.sceneObject.Destroy());
        _productList.Clear();
        _character.OrNull()?.sceneObject.Destroy();
        _character = null;
    }
}
