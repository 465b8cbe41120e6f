namespace Game.Features.Shop.Counter;

/// <summary>
/// The shop. Tabs at the left lead to groups of shelves, a second row of tabs to the shelves of a group. The card that the player
/// points at lies large on the lit sheet.
/// </summary>
public sealed class UIMainShopPanel : UIPanelActivity
{
    public static readonly IntentKey<ShopCategory> SHOP_CATEGORY = new("ShopCategory");
    public static readonly IntentKey<int> SHOP_PRODUCT = new("ShopProduct");

    const string Scene = "InAppMode";

    static readonly Dictionary<ShopCategory, string> _icons = new()
    {
        [ShopCategory.ROTATION] = "star", [ShopCategory.BOX] = "box", [ShopCategory.CASH] = "diamond", [ShopCategory.GOLD] = "gold", [ShopCategory.OTHER] = "stamina",
        [ShopCategory.COSTUMEBOX] = "boxers", [ShopCategory.SUBSCRIPTION] = "pass", [ShopCategory.CRM] = "events", [ShopCategory.CRMWEEKLY] = "events", [ShopCategory.CUSTOMPACK] = "events",
        [ShopCategory.CLANCOIN] = "clancoin", [ShopCategory.KNOCKOUTCOIN] = "coin_knockout", [ShopCategory.MASTERCOIN] = "coin_master",
    };

    readonly List<(ShopOrderData shelf, UITabButton button)> _tabs = [], _subTabs = [];
    ShopManager.ShopProductInfo? _products;
    ShopOrderData? _current;
    ShopCategory? _asked;
    int _askedProduct;

    public UIGrid tabGrid = null!, subTabGrid = null!;
    public UILabelHelper shelfName = null!;
    public UIShopOrder shelf = null!;
    public ScrollView scroll = null!;
    public UIShopOffer offer = null!;

    /// <summary>What the player has of the shelf's own coin.</summary>
    public UIPriceItem purse = null!;

    /// <summary>Stands above the shelf that changes.</summary>
    public UIRotationBar rotation = null!;

    /// <summary>Leads to a shelf from wherever the player is.</summary>
    /// <param name="product">What lies large on the sheet then; 0 leaves that to the shelf.</param>
    public static void Open(ShopCategory category, int product = 0)
    {
        if (UIPanelManager.instance.IsPanelActive("UIShopPanel"))
            UIPanelManager.instance.TellCurrent<UIMainShopPanel>(shop =>
            {
                shop._askedProduct = product;
                shop.MoveToCategory(category);
            });
        else
            GameManager.Goto(Scene, new() { { SHOP_CATEGORY, category }, { SHOP_PRODUCT, product } });
    }

    public override void HandleContext(Intent it) =>
        (_asked, _askedProduct) = (it.Contains(SHOP_CATEGORY) ? it.Get(SHOP_CATEGORY) : null, it.Contains(SHOP_PRODUCT) ? it.Get(SHOP_PRODUCT) : 0);

    public override void OnEnter()
    {
        base.OnEnter();
        offer.sceneObject.active = false;
        AccountDataManager.instance.AssetChanged += CountAssets;
        AskForProducts();
    }

    public override void OnExit()
    {
        base.OnExit();
        AccountDataManager.instance.AssetChanged -= CountAssets;
        (_products, _current, _asked) = (null, null, null);
        ShopService.SendShopTraceLog();
    }

    public void AskForProducts() => ShopService.RequestShopProductData((result, products) =>
    {
        if (isGone || !sceneObject.isShown)
            return;
        if (!result.isSuccess)
            return;

        _products = products;
        if (_current == null)
        {
            CreateTabs();
            MoveToCategory(_asked ?? Shelves[0].gearItemType);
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
            CreateSubTabs(row.GroupID);
        _current = row;
        foreach (var (shelf, button) in _tabs)
            button.isChecked = shelf.GroupID == row.GroupID;
        foreach (var (shelf, button) in _subTabs)
            button.isChecked = shelf == row;

        shelfName.SetTextWithId(row.GroupName);
        rotation.sceneObject.active = row.gearItemType == ShopCategory.ROTATION;
        Fill();
    }

    /// <summary>The shelf has other products now.</summary>
    public void Fill()
    {
        if (_products == null || _current == null)
            return;

        OfferManager.SetSeen(_current.gearItemType);
        CountAssets();
        shelf.CreateCategory(_current.gearItemType, _products);
        foreach (var card in shelf.ProductList)
            card.onChoose = offer.Show;
        scroll.ResetPosition();
        offer.Show(shelf.ProductList.FirstOrDefault(card => card.productId == _askedProduct)
            ?? shelf.ProductList.FirstOrDefault(card => card.Goods.notice is not ("" or UIShopProductBase.SaleNotice))
            ?? shelf.ProductList.FirstOrDefault());
    }

    void CountAssets()
    {
        foreach (var (first, button) in _tabs)
            Mark(button, Shelves.Where(shelf => shelf.GroupID == first.GroupID).Sum(shelf => CountNews(shelf.gearItemType)));
        var coin = _current == null ? 0 : CoinShelves.CoinOf(_current.gearItemType);
        purse.sceneObject.active = coin != 0;
        purse.SetPrice(coin, QuorinsInventory.GetItemCount(coin));
    }

    /// <summary>What waits on a shelf: new offers, and gifts to take.</summary>
    static int CountNews(ShopCategory shelf) => shelf switch
    {
        ShopCategory.ATTENDANCE => AttendanceProductManager.WaitingCards,
        ShopCategory.SUBSCRIPTION => SubscriptionManager.instance.WaitingMonths,
        _ => OfferManager.CountNew(shelf),
    };

    static void Mark(UITabButton button, int news)
    {
        if (button.transform.Find("badge")?.sceneObject is not { } badge)
            return;
        badge.active = news > 0;
        badge.transform.Find("count")!.sceneObject.Get<UILabel>()!.text = $"{news}";
    }

    /// <summary>The main tab of the shop's old lists, by its number.</summary>
    public void Select(int tab) => MoveToCategory(tab switch { 0 => ShopCategory.CASH, 1 => ShopCategory.GOLD, _ => ShopCategory.OTHER });

    /// <summary>An empty one does not show.</summary>
    List<ShopOrderData> Shelves =>
        [.. ShopPurchaseTable.Instance.orderList.Where(row => _products?.GetShopProductList(row.gearItemType).Count > 0).OrderBy(row => row.GroupID).ThenBy(row => row.OrderNo)];

    void CreateTabs()
    {
        Clear(_tabs);
        foreach (var group in Shelves.GroupBy(row => row.GroupID))
            _tabs.Add((group.First(), CreateTab("ShopTabButton", tabGrid, group.First(), group.First().ShopName)));
        if (!Shelves.Exists(IsForCoins) && ShopPurchaseTable.Instance.orderList.Find(IsForCoins) is { } closed)
            _tabs.Add((closed, CreateClosedTab(closed)));
        tabGrid.Reposition();
    }

    static bool IsForCoins(ShopOrderData row) => CoinShelves.RequestOf(row.gearItemType) != null;

    /// <summary>Of shelves that the player can't use yet: it says what opens them.</summary>
    UITabButton CreateClosedTab(ShopOrderData row)
    {
        var tab = CreateTab("ShopTabButton_closed", tabGrid, row, row.ShopName);
        tab.enabled = false;
        tab.SetDisableToastMessageStringID("Shop_Coins_Closed");
        return tab;
    }

    /// <summary>A shelf that stands alone needs none.</summary>
    void CreateSubTabs(int group)
    {
        Clear(_subTabs);
        var shelves = Shelves.FindAll(row => row.GroupID == group);
        if (shelves.Count > 1)
            _subTabs.AddRange(shelves.Select(row => (row, CreateTab("ShopTabButton_small", subTabGrid, row, row.GroupName))));
        subTabGrid.Reposition();
    }

    UITabButton CreateTab(string template, UIGrid grid, ShopOrderData row, string caption)
    {
        var button = grid.transform.AttatchObject<UITabButton>($"prefabs/ui/uiitems/{template}")!;
        button.SetButtonText(StringTable.Instance.GetItem(caption));
        foreach (var icon in button.sceneObject.AllBelow<UISprite>(hiddenToo: true).Where(sprite => sprite.sceneObject.name.EndsWith("Icon", StringComparison.Ordinal)))
            icon.SetSprite(_icons.GetValueOrDefault(row.gearItemType));
        button.sceneObject.Add<ShopTraceLogComponent>().Set(ShopTraceLogManager.GetShopCaategoryToTraceID(row.gearItemType), "B");
        button.onTrigger = pressed =>
        {
            ShopTraceLogManager.instance.AddTraceLog(pressed.sceneObject.Get<ShopTraceLogComponent>());
            MoveToCategory(row.gearItemType);
        };
        return button;
    }

    static void Clear(List<(ShopOrderData, UITabButton button)> tabs)
    {
        tabs.ForEach(tab => tab.button.sceneObject.Destroy());
        tabs.Clear();
    }
}
