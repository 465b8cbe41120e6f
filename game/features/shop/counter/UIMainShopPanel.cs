namespace Game.Features.Shop.Counter;

/// <summary>
/// The shop. Each button at the left leads to a group of shelves (<see cref="UIShopTab"/>). The card that the player points at lies
/// large on the lit sheet; events have a sheet of their own.
/// </summary>
public sealed class UIMainShopPanel : UIPanelActivity, IShopCounter
{
    public static readonly IntentKey<ShopCategory> SHOP_CATEGORY = new("ShopCategory");
    public static readonly IntentKey<int> SHOP_PRODUCT = new("ShopProduct"), FOCUS_EVENT_INDEX = new();

    const string Scene = "InAppMode";

    readonly Dictionary<int, UIShopTab> tabPanelsByGroupID = [];
    readonly Dictionary<int, UITabButton> tabButtonsByGroupID = [];
    readonly Dictionary<ShopCategory, UIShopTab> tabPanelsByCategory = [];
    readonly Dictionary<ShopCategory, UITabButton> tabButtonsByCategory = [];
    ShopCategory? _asked, _shown;
    int _askedProduct, _focusIndex;

    public UITabPanelActivity tabPanelActivity = null!;
    public UIShopOffer offer = null!;

    /// <summary>Leads to the draws. It stands beside boxes and supplies.</summary>
    public SceneObject machine = null!;

    /// <summary>Something on the shelf brings a gift to whoever was brought along by a friend.</summary>
    public SceneObject _inviteFriendObject = null!;

    /// <summary>The first purchase of all is still to come.</summary>
    public SceneObject _firstPurchaseNotice = null!;

    /// <summary>Goods that are used up or drawn at once are not taken back.</summary>
    public SceneObject _recallNotice = null!;

    /// <summary>Takes the place of the sheet.</summary>
    public UIShopEvent _uiEventShop = null!;

    [Runtime] public UIShopTab? currentTab { get; private set; }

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
        (it.Contains(SHOP_CATEGORY) ? it.Get(SHOP_CATEGORY) : null, it.Contains(SHOP_PRODUCT) ? it.Get(SHOP_PRODUCT) : 0, it.Contains(FOCUS_EVENT_INDEX) ? it.Get(FOCUS_EVENT_INDEX) : 0);

    public override void OnEnter()
    {
        InitializeTabs();
        base.OnEnter();
        AccountDataManager.instance.AssetChanged += RefreshAllNotificationIcons;
        SelectDefaultTab();
    }

    public override void OnExit()
    {
        base.OnExit();
        AccountDataManager.instance.AssetChanged -= RefreshAllNotificationIcons;
        tabPanelActivity.OnExit();
        ResetTabs();
        (_asked, _shown, _askedProduct) = (null, null, 0);
        ShopService.SendShopTraceLog();
    }

    /// <summary>The open shelf and the card or the event on the sheet, for whoever looks at something else meanwhile, and for midnight.</summary>
    public override IBackup? Backup() => _shown is { } shelf ? new OpenShelf(shelf, _askedProduct, _focusIndex) : null;

    public override void Restore(IBackup? backup)
    {
        base.Restore(backup);
        if (backup is not OpenShelf before || _asked != null)
            return;
        (_askedProduct, _focusIndex) = (before.Product, before.Page);
        MoveToCategory(before.Category);
    }

    public void OnClickMachine() => UIGachaPopup.Show(UIGachaPopup.Machine);

    public void OnClickTabButton(UITabButton btn)
    {
        var category = tabButtonsByCategory.First(entry => entry.Value == btn).Key;
        OnTab(category);
        OnClickSubTabButton(category);
    }

    public void OnClickSubTabButton(ShopCategory category)
    {
        if (!tabPanelsByCategory.TryGetValue(category, out var tab))
            return;

        var subTabIndex = tab.SelectedSubTabButton(category);
        tab.AutoScroll(category);
        if (tab.GetSubTabObject(subTabIndex)?.Get<ShopTraceLogComponent>() is { } trace)
            ShopTraceLogManager.instance.AddTraceLog(trace);
    }

    /// <summary>A shelf that the shop does not have changes nothing.</summary>
    public void MoveToCategory(ShopCategory type)
    {
        if (!tabPanelsByCategory.TryGetValue(type, out var tab))
            return;

        OnTab(type);
        tab.SelectedSubTabButton(type);
        tab.AutoScroll(type);
    }

    /// <summary>Something was bought elsewhere.</summary>
    public void RefreshAllProductLists()
    {
        foreach (var tab in tabPanelsByGroupID.Values)
            tab.RefreshAll();
    }

    public void RefreshAllNotificationIcons()
    {
        foreach (var button in sceneObject.AllBelow<UIShopTabButton>())
            button.RefreshNotificationIcon();
        currentTab?.CountCoins();
    }

    public void OnChoose(UIShopProductBase card)
    {
        _askedProduct = card.productId;
        offer.Show(card);
    }

    public void Renew() => currentTab?.Renew();

    /// <summary>A group of shelves has nothing left: its button goes, and the shop begins anew.</summary>
    public void Refill()
    {
        _asked = null;
        tabPanelActivity.OnExit();
        InitializeTabs();
        SelectDefaultTab();
    }

    /// <summary>
    /// The card stays on the sheet, also when it is sold out: whoever presses on must not buy something else. It may have been an offer that the game
    /// speaks of elsewhere, too.
    /// </summary>
    public void OnPurchaseSucceeded(int productId)
    {
        RefreshAllNotificationIcons();
        _firstPurchaseNotice.active &= AccountDataManager.WealthData is { IsFirstPurchase: true };
        if (ShopManager.GetCRMConditionInfo(productId) is { buy: true } && ShopPurchaseTable.Instance.GetPurchaseData(productId) is CRMProductData { Alarm: true })
            LogManager.UserAction(LogBase.ActionName.STARTERPACK_SHOP_BUY, $"{productId}");
    }

    /// <summary>The main tab of the shop's old lists, by its number.</summary>
    public void Select(int tab) => MoveToCategory(UICommonInAppPopup.ShelfOf(tab));

    public void OnClickFirstPurchase() => UICRMPopup.ShowFirstPurchase(CRMButtonType.BUY);

    /// <summary>The player looks at other products. One of them lies on the sheet at once: what he came for, or what stands out.</summary>
    /// <param name="shelf">None where nothing is on sale.</param>
    public void OnShelf(UIShopOrder? shelf)
    {
        var category = shelf?.CategoryType;
        _shown = category;
        CheckFriendInviteObject(shelf);
        CheckFirstPurchaseObject(category);
        _recallNotice.active = category is not (null or ShopCategory.EVENT or ShopCategory.BOX or ShopCategory.OTHER);
        _uiEventShop.sceneObject.active = category == ShopCategory.EVENT;
        if (category is { } seen)
            ShopManager.SetSeen(seen);
        RefreshAllNotificationIcons();
        if (shelf == null || category == ShopCategory.EVENT)
        {
            offer.Show(null);
            if (shelf != null)
                _uiEventShop.Init(_focusIndex);
            return;
        }

        var first = shelf.ProductList.FirstOrDefault(card => card.productId == _askedProduct)
            ?? shelf.ProductList.FirstOrDefault(card => !card.IsSoldOut && card.Goods.notice is not ("" or UIShopProductBase.SaleNotice))
            ?? Advise(shelf)
            ?? shelf.ProductList.FirstOrDefault(card => !card.IsSoldOut)
            ?? shelf.ProductList[0];
        offer.Show(first);
        shelf.scrollView?.NaturalHorizontalScroll(first.transform, strength: 6);
    }

    /// <summary>Of the shelf of the day: what costs nothing, and then gear that his gold pays for easily and his own can grow with.</summary>
    static UIShopProductBase? Advise(UIShopOrder shelf)
    {
        if (shelf.CategoryType != ShopCategory.ROTATION)
            return null;

        var gear = GearShelf.Best(GearItemType.GLOVE) ?? GearShelf.Best(GearItemType.ARMOR);
        return shelf.ProductList.FirstOrDefault(static card => card is { IsSoldOut: false, Goods.isLocked: false, productInfo.IsFree: true })
            ?? shelf.ProductList.FirstOrDefault(card => card.productId == gear?.productID);
    }

    protected override void Created()
    {
        base.Created();
        _uiEventShop.PageChanged += page =>
        {
            _focusIndex = _uiEventShop.CUR_ITEM_INDEX;
            var shelf = currentTab?.Find(ShopCategory.EVENT);
            if (page.Group is { } group)
                shelf?.CreateGroup(group);
            else
                shelf?.ShowContents(page.Contents);
        };
    }

    void SelectDefaultTab()
    {
        var wish = TakeWish();
        var category = FindSubTabCategory(_asked ?? wish ?? ShopCategory.ROTATION);
        OnTab(category);
        OnClickSubTabButton(category);
    }

    void OnTab(ShopCategory type)
    {
        machine.active = type is ShopCategory.BOX or ShopCategory.OTHER;
        currentTab = tabPanelsByCategory[type];
        var button = tabButtonsByCategory[type];
        tabPanelActivity.SetTab(button, null);
        ShopTraceLogManager.instance.AddTraceLog(button.sceneObject.Get<ShopTraceLogComponent>());
    }

    /// <summary>The shop's first shelf for one that it does not have.</summary>
    ShopCategory FindSubTabCategory(ShopCategory category) => tabPanelsByCategory.ContainsKey(category) ? category : tabPanelsByCategory.Keys.First();

    void CheckFriendInviteObject(UIShopOrder? shelf) => _inviteFriendObject.active = shelf?.ProductList.Any(card => card.IsFriendInvite) == true;

    void CheckFirstPurchaseObject(ShopCategory? cate) => _firstPurchaseNotice.active = cate == ShopCategory.CASH && AccountDataManager.WealthData is { IsFirstPurchase: true };

    /// <summary>A group stands where its first shelf has something, and leads to that one.</summary>
    void InitializeTabs()
    {
        ResetTabs();
        foreach (var row in ShopPurchaseTable.Instance.orderList.OrderBy(row => row.OrderNo))
        {
            if (!tabPanelsByGroupID.ContainsKey(row.GroupID))
            {
                if (!HasProducts(row))
                    continue;
                tabPanelsByGroupID[row.GroupID] = transform.AttatchObject<UIShopTab>("prefabs/ui/uiitems/ShopTabActivity")!;
                tabButtonsByGroupID[row.GroupID] = CreateTabButton("ShopTabButton", row);
            }

            var (tab, button) = (tabPanelsByGroupID[row.GroupID], tabButtonsByGroupID[row.GroupID]);
            tab.AddShopOrderData(row);
            button.sceneObject.Get<UIShopTabButton>()!.AddCategory(row.gearItemType);
            (tabPanelsByCategory[row.gearItemType], tabButtonsByCategory[row.gearItemType]) = (tab, button);
        }

        foreach (var (group, tab) in tabPanelsByGroupID.OrderBy(entry => entry.Key))
        {
            tabPanelActivity.AddTabMenu(tab.GetFirstOrderData().ShopName, tabButtonsByGroupID[group], tab);
            tab.CreateSubTab(OnClickSubTabButton);
        }
        AddClosedTab();
    }

    /// <summary>Of shelves that the player can't use yet: it says what opens them.</summary>
    void AddClosedTab()
    {
        if (ShopPurchaseTable.Instance.orderList.Find(row => CoinShelves.RequestOf(row.gearItemType) != null) is not { } closed || tabPanelsByGroupID.ContainsKey(closed.GroupID))
            return;

        var button = CreateTabButton("ShopTabButton_closed", closed);
        button.sceneObject.Get<UIShopTabButton>()!.AddCategory(closed.gearItemType);
        button.enabled = false;
        button.SetDisableToastMessageStringID("Shop_Coins_Closed");
        tabPanelActivity.AddTabMenu(closed.ShopName, button, null);
    }

    UITabButton CreateTabButton(string template, ShopOrderData row)
    {
        var button = transform.AttatchObject<UITabButton>($"prefabs/ui/uiitems/{template}")!;
        button.SetButtonText(StringTable.Instance.GetItem(row.ShopName));
        button.onTrigger = OnClickTabButton;
        button.sceneObject.Add<ShopTraceLogComponent>().Set(ShopTraceLogManager.GetShopCaategoryToTraceID(row.gearItemType), "B");
        return button;
    }

    void ResetTabs()
    {
        for (var i = 0; i < tabPanelActivity.tabCount; i++)
            tabPanelActivity.GetTab(i)!.TabButton!.sceneObject.Destroy();
        foreach (var tab in tabPanelsByGroupID.Values)
            tab.sceneObject.Destroy();
        tabPanelActivity.ClearTabMenu();
        tabPanelsByGroupID.Clear();
        tabButtonsByGroupID.Clear();
        tabPanelsByCategory.Clear();
        tabButtonsByCategory.Clear();
        currentTab = null;
    }

    /// <summary>As far as one knows before the server was asked.</summary>
    static bool HasProducts(ShopOrderData row) => CoinShelves.IsOpen(row.gearItemType)
        && (row.gearItemType == ShopCategory.EVENT ? ShopManager.GetActiveEventData().Count > 0 : ShopService.GetShopProductList(row.gearItemType) is not { Count: 0 });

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

    /// <param name="Page">The place of the event that showed.</param>
    sealed record OpenShelf(ShopCategory Category, int Product, int Page) : IBackup;
}
