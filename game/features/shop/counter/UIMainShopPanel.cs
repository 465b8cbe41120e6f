namespace Game.Features.Shop.Counter;

/// <summary>
/// The shop. Buttons at the left lead to groups of shelves (<see cref="UIShopTabButton"/>), a second row to the shelves of a group
/// (<see cref="UIShopTab"/>). The card that the player points at lies large on the lit sheet; events have a sheet of their own.
/// </summary>
public sealed class UIMainShopPanel : UIPanelActivity
{
    public static readonly IntentKey<ShopCategory> SHOP_CATEGORY = new("ShopCategory");
    public static readonly IntentKey<int> SHOP_PRODUCT = new("ShopProduct"), FOCUS_EVENT_INDEX = new();

    const string Scene = "InAppMode";

    readonly List<UIShopTabButton> tabButtonsByGroupID = [];
    ShopManager.ShopProductInfo? _products;
    ShopOrderData? _current;
    ShopCategory? _asked;
    int _askedProduct, _focusIndex;

    public UIGrid tabGrid = null!;
    public UIShopTab currentTab = null!;
    public UIShopOffer offer = null!;

    /// <summary>Something on the shelf brings a gift to whoever was brought along by a friend.</summary>
    public SceneObject _inviteFriendObject = null!;

    /// <summary>The first purchase of all is still to come.</summary>
    public SceneObject _firstPurchaseNotice = null!;

    /// <summary>Goods that are used up or drawn at once are not taken back.</summary>
    public SceneObject _recallNotice = null!;

    /// <summary>Takes the place of the sheet.</summary>
    public UIShopEvent _uiEventShop = null!;

    /// <summary>Leads to a shelf from wherever the player is.</summary>
    /// <param name="product">What lies large on the sheet then; 0 leaves that to the shelf.</param>
    /// <param name="focusIndex">Of the event that shows first.</param>
    public static void Open(ShopCategory category, int product = 0, int focusIndex = 0)
    {
        if (UIPanelManager.instance.IsPanelActive("UIShopPanel"))
            UIPanelManager.instance.TellCurrent<UIMainShopPanel>(shop =>
            {
                (shop._askedProduct, shop._focusIndex) = (product, focusIndex);
                shop.MoveToCategory(category);
            });
        else
            GameManager.Goto(Scene, new() { { SHOP_CATEGORY, category }, { SHOP_PRODUCT, product }, { FOCUS_EVENT_INDEX, focusIndex } });
    }

    public override void HandleContext(Intent it) => (_asked, _askedProduct, _focusIndex) =
        (it.Contains(SHOP_CATEGORY) ? it.Get(SHOP_CATEGORY) : TakeWish(), it.Contains(SHOP_PRODUCT) ? it.Get(SHOP_PRODUCT) : 0, it.Contains(FOCUS_EVENT_INDEX) ? it.Get(FOCUS_EVENT_INDEX) : 0);

    public override void OnEnter()
    {
        base.OnEnter();
        (offer.sceneObject.active, _uiEventShop.sceneObject.active) = (false, false);
        AccountDataManager.instance.AssetChanged += RefreshAllNotificationIcons;
        RequestProducts();
    }

    public override void OnExit()
    {
        base.OnExit();
        AccountDataManager.instance.AssetChanged -= RefreshAllNotificationIcons;
        (_products, _current, _asked) = (null, null, null);
        ShopService.SendShopTraceLog();
    }

    public void RequestProducts() => ShopService.RequestShopProductData((result, products) =>
    {
        if (isGone || !sceneObject.isShown || !result.isSuccess)
            return;

        _products = products;
        if (_current == null)
        {
            InitializeTabs();
            MoveToCategory(_asked ?? Shelves.MinBy(shelf => shelf.OrderNo)!.gearItemType);
        }
        else
            Fill();
    });

    /// <summary>A shelf that the shop does not have changes nothing. Before the products are there, the wish is kept.</summary>
    public void MoveToCategory(ShopCategory type)
    {
        _asked = type;
        if (_products == null || (Shelves.Find(shelf => shelf.gearItemType == type) ?? _current ?? Shelves.FirstOrDefault()) is not { } row || row == _current)
            return;

        if (row.GroupID != _current?.GroupID)
            currentTab.CreateSubTab(Shelves.FindAll(shelf => shelf.GroupID == row.GroupID), MoveToCategory);
        _current = row;
        tabButtonsByGroupID.ForEach(button => button.SetCurrent(row.GroupID));
        currentTab.SelectedSubTabButton(row);
        Fill();
    }

    protected override void Created()
    {
        base.Created();
        currentTab.shelf.onChoose = offer.Show;
        _uiEventShop.PageChanged += group => currentTab.shelf.CreateGroup(group);
    }

    /// <summary>The shelf has other products now.</summary>
    public void Fill()
    {
        if (_products == null || _current == null)
            return;

        var isEvent = _current.gearItemType == ShopCategory.EVENT;
        CheckFriendInviteObject([]);
        CheckFirstPurchaseObject(_current.gearItemType);
        _recallNotice.active = _current.gearItemType is not (ShopCategory.EVENT or ShopCategory.BOX or ShopCategory.OTHER);
        _uiEventShop.sceneObject.active = isEvent;
        if (isEvent)
        {
            offer.Show(null);
            _uiEventShop.Init(_focusIndex);
            return;
        }

        ShopManager.SetSeen(_current.gearItemType);
        RefreshAllNotificationIcons();
        var cards = currentTab.Fill(_current.gearItemType, _products);
        CheckFriendInviteObject(cards);
        var first = cards.FirstOrDefault(card => card.productId == _askedProduct)
            ?? cards.FirstOrDefault(card => card.Goods.notice is not ("" or UIShopProductBase.SaleNotice))
            ?? cards.FirstOrDefault();
        offer.Show(first);
        if (first != null)
            currentTab.scrollView.NaturalHorizontalScroll(first.transform, strength: 6);
    }

    public void OnClickFirstPurchase() => UICRMPopup.ShowFirstPurchase(CRMButtonType.BUY);

    /// <summary>Something was bought elsewhere.</summary>
    public void RefreshAllProductLists() => RequestProducts();

    public void RefreshAllNotificationIcons()
    {
        tabButtonsByGroupID.ForEach(button => button.RefreshNotificationIcon());
        currentTab.CountCoins();
    }

    /// <summary>It may have been an offer that the game speaks of elsewhere, too.</summary>
    public static void OnPurchaseSucceeded(int productId)
    {
        if (ShopManager.GetCRMConditionInfo(productId) is { buy: true } && ShopPurchaseTable.Instance.GetPurchaseData(productId) is CRMProductData { Alarm: true })
            LogManager.UserAction(LogBase.ActionName.STARTERPACK_SHOP_BUY, $"{productId}");
    }

    /// <summary>The main tab of the shop's old lists, by its number.</summary>
    public void Select(int tab) => MoveToCategory(tab switch { 0 => ShopCategory.CASH, 1 => ShopCategory.GOLD, _ => ShopCategory.OTHER });

    /// <summary>An empty one does not show.</summary>
    List<ShopOrderData> Shelves => [.. ShopPurchaseTable.Instance.orderList.Where(HasProducts).OrderBy(row => row.GroupID).ThenBy(row => row.OrderNo)];

    bool HasProducts(ShopOrderData row) => row.gearItemType == ShopCategory.EVENT ? ShopManager.GetActiveEventData().Count > 0 : _products?.GetShopProductList(row.gearItemType).Count > 0;

    void CheckFriendInviteObject(IEnumerable<UIShopProductBase> cards) => _inviteFriendObject.active = cards.Any(card => card.IsFriendInvite);

    void CheckFirstPurchaseObject(ShopCategory cate) => _firstPurchaseNotice.active = cate == ShopCategory.CASH && AccountDataManager.WealthData is { IsFirstPurchase: true };

    void ResetTabs()
    {
        tabButtonsByGroupID.ForEach(button => button.sceneObject.Destroy());
        tabButtonsByGroupID.Clear();
    }

    void InitializeTabs()
    {
        ResetTabs();
        foreach (var group in Shelves.GroupBy(row => row.GroupID))
            CreateTab("ShopTabButton", [.. group]);

        // Of shelves that the player can't use yet: it says what opens them.
        if (!Shelves.Exists(IsForCoins) && ShopPurchaseTable.Instance.orderList.Find(IsForCoins) is { } closed)
        {
            var button = CreateTab("ShopTabButton_closed", [closed]).button;
            button.enabled = false;
            button.SetDisableToastMessageStringID("Shop_Coins_Closed");
        }
        tabGrid.Reposition();
    }

    /// <summary>What the player was short of before he came; once.</summary>
    static ShopCategory? TakeWish()
    {
        var goods = UIPopupShortcut.selectIAPGoodsType;
        UIPopupShortcut.selectIAPGoodsType = eIAPGoodsType.NONE;
        return goods switch
        {
            eIAPGoodsType.CASH => ShopCategory.CASH,
            eIAPGoodsType.GOLD => ShopCategory.GOLD,
            eIAPGoodsType.AP or eIAPGoodsType.CHOCO_BAR => ShopCategory.OTHER,
            _ => null,
        };
    }

    static bool IsForCoins(ShopOrderData row) => CoinShelves.RequestOf(row.gearItemType) != null;

    UIShopTabButton CreateTab(string template, List<ShopOrderData> shelves)
    {
        var button = tabGrid.transform.AttatchObject<UIShopTabButton>($"prefabs/ui/uiitems/{template}")!;
        button.SetCategories(shelves, MoveToCategory);
        tabButtonsByGroupID.Add(button);
        return button;
    }
}
