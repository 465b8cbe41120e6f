namespace Game.Features.Shop.Counter;

/// <summary>A group of shelves behind one button of the shop. One of them shows; a second row of buttons leads to the others.</summary>
public sealed class UIShopTab : UITabActivity
{
    readonly List<ShopOrderData> orderDataList = [];
    readonly List<UIShopOrder> shopOrderList = [];
    readonly List<UIShopSubTabButton> _subTabButtonList = [];
    ShopManager.ShopProductInfo? _products;
    ShopCategory? _asked;
    SimpleRenderTexture? _character;

    /// <summary>Holds the shelves.</summary>
    public SceneObject grid = null!;
    public UITabPanelActivity _subTabPanelActivity = null!;
    public UILabelHelper shelfName = null!;

    /// <summary>What the player has of the shelf's own coin.</summary>
    public UIPriceItem purse = null!;

    /// <summary>They come in their order.</summary>
    public void AddShopOrderData(ShopOrderData row) => orderDataList.Add(row);

    public ShopOrderData GetFirstOrderData() => orderDataList[0];

    /// <summary>None where the shelf is empty.</summary>
    public UIShopOrder? Find(ShopCategory category) => shopOrderList.Find(shelf => shelf.CategoryType == category);

    public override void OnEnterPanel() => ShopService.RequestShopProductData(OnResultRequestShopProductData);

    /// <summary>Something left its shelf, or the day brings others.</summary>
    public void Renew()
    {
        _products = null;
        OnEnterPanel();
    }

    public void RefreshAll() => shopOrderList.ForEach(shelf => shelf.RefreshUI());

    /// <summary>A shelf that stands alone needs no button.</summary>
    public void CreateSubTab(Action<ShopCategory> onClick)
    {
        foreach (var (place, row) in (orderDataList.Count > 1 ? orderDataList : []).Index())
        {
            var button = transform.AttatchObject<UIShopSubTabButton>($"prefabs/ui/uiitems/{UIShopSubTabButton.PREFAB_NAME}")!;
            button.Initialize(place, onClick);
            button.SetCategory(row.gearItemType, StringTable.Instance.GetItem(row.GroupName));
            _subTabButtonList.Add(button);
            _subTabPanelActivity.AddTabMenu($"{row.gearItemType}", button.TAB_BUTTON, this);
        }
    }

    /// <summary>Marks the button of a shelf, or the first one where that shelf has nothing.</summary>
    /// <returns>Its place; 0 where there are no buttons.</returns>
    public int SelectedSubTabButton(ShopCategory category)
    {
        var index = Math.Max(GetSubTabIndex(GetCategoryToActiveSubTab(category)), 0);
        _subTabPanelActivity.SelectTabButton(index);
        return index;
    }

    public SceneObject? GetSubTabObject(int index) => _subTabButtonList.ElementAtOrDefault(index)?.sceneObject;

    /// <summary>Shows one shelf from its beginning. Before the products are there, the wish is kept.</summary>
    public void AutoScroll(ShopCategory type)
    {
        _asked = type;
        if (_products == null)
            return;

        var category = GetCategoryToActiveSubTab(type);
        shelfName.SetTextWithId(orderDataList.Find(row => row.gearItemType == category)!.GroupName);
        shopOrderList.ForEach(shelf => shelf.sceneObject.active = shelf.CategoryType == category);
        var shown = Find(category);
        shown?.scrollView?.ResetPosition();
        AttachRenderTexture(shown);
        CountCoins();
        sceneObject.GetAbove<UIMainShopPanel>()?.OnShelf(shown);
    }

    public void CountCoins()
    {
        var coin = shopOrderList.Find(shelf => shelf.sceneObject.active) is { } shown ? CoinShelves.CoinOf(shown.CategoryType) : 0;
        purse.sceneObject.active = coin != 0;
        purse.ShowCount(coin);
    }

    /// <summary>Shelves that were filled from the same answer stay.</summary>
    void OnResultRequestShopProductData(QuorinsResult result, ShopManager.ShopProductInfo? products)
    {
        if (isGone || !sceneObject.isShown || products == null || products == _products)
            return;

        var hadGoods = shopOrderList.Count > 0;
        Init(products);
        if (hadGoods && shopOrderList.Count == 0)
        {
            // Its last offer has ended.
            sceneObject.GetAbove<UIMainShopPanel>()?.Refill();
            return;
        }
        CheckSubTabActivity();
        if (_asked is not { } category)
            return;
        SelectedSubTabButton(category);
        AutoScroll(category);
    }

    void Init(ShopManager.ShopProductInfo products)
    {
        _character = null;
        shopOrderList.ForEach(shelf => shelf.sceneObject.Destroy());
        shopOrderList.Clear();
        shopOrderList.AddRange(orderDataList.Select(row => row.gearItemType).Where(CoinShelves.IsOpen)
            .Select(category => UIShopOrder.CreateCategory(grid, category, products)).OfType<UIShopOrder>());
        _products = products;
    }

    /// <summary>Only what has a shelf needs a button, and a single one leads nowhere.</summary>
    void CheckSubTabActivity()
    {
        foreach (var button in _subTabButtonList)
            button.sceneObject.active = shopOrderList.Count > 1 && Find(button.CATEGORY) != null;
        _subTabPanelActivity.RepostionTabButtons();
    }

    int GetSubTabIndex(ShopCategory category) => _subTabButtonList.FindIndex(button => button.CATEGORY == category);

    /// <summary>The first shelf of the group that has something, in place of one that has nothing.</summary>
    ShopCategory GetCategoryToActiveSubTab(ShopCategory category) => shopOrderList.Count == 0 || Find(category) != null ? category : shopOrderList[0].CategoryType;

    /// <summary>The shopkeeper stands before what he praises, where there is room for him.</summary>
    void AttachRenderTexture(UIShopOrder? shelf)
    {
        var animation = orderDataList.Find(row => row.gearItemType == shelf?.CategoryType)?.Animation ?? "";
        if (animation.Length == 0 || shelf is not { HasRoom: true })
        {
            _character?.sceneObject.active = false;
            return;
        }

        _character ??= shelf.grid.transform.AttatchObject<SimpleRenderTexture>("prefabs/ui/uiitems/ShopCharacter")!;
        _character.sceneObject.active = true;
        _character.transform.SetParent(shelf.grid.transform, keepWorld: false);
        _character.transform.index = 0;
        _character.PlayAnimationHelper(animation);
        shelf.grid.Reposition();
    }
}
