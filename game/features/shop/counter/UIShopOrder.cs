namespace Game.Features.Shop.Counter;

// UIShopOrder.Rotation.cs   how the shelf of the day is filled anew

/// <summary>A shelf of the shop: the cards of one kind of products, in the server's order. Their times run while it shows.</summary>
public sealed partial class UIShopOrder : SceneComponent
{
    /// <summary>Cards that stand there at once. Of a longer shelf, the others come while the player looks at these.</summary>
    const int AtOnce = 24, AFrame = 4;

    readonly List<UIShopProductBase> _productList = [];
    Routine? _filling;
    SimpleRenderTexture? _character;

    public UIGrid grid = null!;

    [Runtime] public ShopCategory CategoryType { get; private set; }

    public IReadOnlyList<UIShopProductBase> ProductList => _productList;

    /// <summary>The player points at a card.</summary>
    [Runtime] public Action<UIShopProductBase>? onChoose { get; set; }

    /// <summary>Puts what is on sale onto the shelf.</summary>
    /// <param name="look">Of the cards; empty for those on dark ground.</param>
    public void CreateCategory(ShopCategory category, ShopManager.ShopProductInfo products, string look = "")
    {
        RemoveProductAll();
        CategoryType = category;
        AttachRenderTexture(look.Length == 0 ? ShopPurchaseTable.Instance.orderList.Find(row => row.gearItemType == category)?.Animation ?? "" : "");
        List<ShopBaseData> rows =
        [
            .. products.GetShopProductList(category).OrderBy(product => IsLimitReached(category, product.productId)).Select(product => ShopPurchaseTable.Instance.GetPurchaseData(product.productId))
                .OfType<ShopBaseData>().Where(row => row.used && !ShopManager.IsClosed(category, row)),
        ];
        CreateSlotByCategory(rows.Take(AtOnce), look);
        if (rows.Count > AtOnce)
            _filling = StartRoutine(AddOthers(rows[AtOnce..], look));
        UpdateRotationState();
    }

    void CreateSlotByCategory(IEnumerable<ShopBaseData> baseDataList, string look)
    {
        foreach (var row in baseDataList)
            if (UIShopProductBase.CreateSlot(grid.transform, row, look) is { } card)
            {
                card.onChoose = onChoose;
                _productList.Add(card);
            }
        grid.Reposition();
    }

    IEnumerator AddOthers(List<ShopBaseData> rows, string look)
    {
        foreach (var some in rows.Chunk(AFrame))
        {
            yield return null;
            CreateSlotByCategory(some, look);
            sceneObject.GetAbove<ScrollView>()?.InvalidateBounds();
        }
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
            card.onChoose = chosen => chosen.OnClickInfoPopupButton();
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
        StopRoutine(_filling);
        _productList.ForEach(card => card.sceneObject.Destroy());
        _productList.Clear();
        _character.OrNull()?.sceneObject.Destroy();
        _character = null;
    }
}
