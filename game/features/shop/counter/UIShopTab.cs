namespace Game.Features.Shop.Counter;

/// <summary>A group of shelves: one of them shows, and a row of buttons leads to the others.</summary>
public sealed class UIShopTab : SceneComponent
{
    readonly List<UIShopSubTabButton> _subTabButtonList = [];

    public UIGrid _subTabPanel = null!;
    public UILabelHelper shelfName = null!;
    public UIShopOrder shelf = null!;
    public ScrollView scrollView = null!;

    /// <summary>What the player has of the shelf's own coin.</summary>
    public UIPriceItem purse = null!;

    /// <summary>A shelf that stands alone needs no button.</summary>
    public void CreateSubTab(List<ShopOrderData> orderDataList, Action<ShopCategory> onClick)
    {
        _subTabButtonList.ForEach(button => button.sceneObject.Destroy());
        _subTabButtonList.Clear();
        foreach (var (place, row) in (orderDataList.Count > 1 ? orderDataList : []).Index())
        {
            var button = _subTabPanel.transform.AttatchObject<UIShopSubTabButton>($"prefabs/ui/uiitems/{UIShopSubTabButton.PREFAB_NAME}")!;
            button.SetCategory(row, place, onClick);
            _subTabButtonList.Add(button);
        }
        _subTabPanel.Reposition();
    }

    public void SelectedSubTabButton(ShopOrderData row)
    {
        shelfName.SetTextWithId(row.GroupName);
        _subTabButtonList.ForEach(button => button.TAB_BUTTON.isChecked = button.CATEGORY == row.gearItemType);
    }

    public IReadOnlyList<UIShopProductBase> Fill(ShopCategory category, ShopManager.ShopProductInfo products)
    {
        shelf.CreateCategory(category, products);
        scrollView.ResetPosition();
        CountCoins();
        return shelf.ProductList;
    }

    public void CountCoins()
    {
        var coin = CoinShelves.CoinOf(shelf.CategoryType);
        purse.sceneObject.active = coin != 0;
        purse.SetPrice(coin, QuorinsInventory.GetItemCount(coin));
    }
}

/// <summary>Leads to one shelf of a group.</summary>
public sealed class UIShopSubTabButton : SceneComponent
{
    public const string PREFAB_NAME = "ShopTabButton_small";

    public UITabButton TAB_BUTTON = null!;

    [Runtime] public ShopCategory CATEGORY { get; private set; }

    /// <param name="place">Among the shelves of its group, from 0.</param>
    public void SetCategory(ShopOrderData row, int place, Action<ShopCategory> onClick)
    {
        CATEGORY = row.gearItemType;
        sceneObject.name = $"{place:00}_{CATEGORY}";
        TAB_BUTTON.SetButtonText(StringTable.Instance.GetItem(row.GroupName));
        UIShopTabButton.Trace(TAB_BUTTON, CATEGORY, onClick, place + 1);
    }
}

/// <summary>Leads to a group of shelves, and counts what waits there: new offers, gifts to take.</summary>
public sealed class UIShopTabButton : SceneComponent
{
    static readonly Dictionary<ShopCategory, string> _icons = new()
    {
        [ShopCategory.ROTATION] = "star", [ShopCategory.BOX] = "box", [ShopCategory.CASH] = "diamond", [ShopCategory.GOLD] = "gold", [ShopCategory.OTHER] = "stamina",
        [ShopCategory.COSTUMEBOX] = "boxers", [ShopCategory.SUBSCRIPTION] = "pass", [ShopCategory.CLANCOIN] = "clancoin", [ShopCategory.KNOCKOUTCOIN] = "coin_knockout",
        [ShopCategory.MASTERCOIN] = "coin_master",
    };

    List<ShopOrderData> category = [];

    public UITabButton button = null!;
    public SceneObject? _notificationIcon;
    public UILabel? count;

    public void SetCategories(List<ShopOrderData> shelves, Action<ShopCategory> onClick)
    {
        category = shelves;
        button.SetButtonText(StringTable.Instance.GetItem(shelves[0].ShopName));
        foreach (var icon in sceneObject.AllBelow<UISprite>(hiddenToo: true).Where(sprite => sprite.sceneObject.name.EndsWith("Icon", StringComparison.Ordinal)))
        {
            icon.SetSprite(_icons.GetValueOrDefault(shelves[0].gearItemType, "events"));
            if (icon.spriteName is "gold" or "diamond" or "stamina" or "clancoin" or "coin_knockout" or "coin_master")
                icon.color = Color.white;
        }
        Trace(button, shelves[0].gearItemType, onClick);
        RefreshNotificationIcon();
    }

    public void SetCurrent(int groupID) => button.isChecked = category[0].GroupID == groupID;

    public void RefreshNotificationIcon()
    {
        var news = category.Sum(row => CountNews(row.gearItemType));
        _notificationIcon?.active = news > 0;
        count?.text = $"{news}";
    }

    /// <summary>Its presses stand in the trace of the visit.</summary>
    /// <param name="place">Of a shelf in its group, from 1; 0 for the group itself.</param>
    internal static void Trace(UITabButton button, ShopCategory category, Action<ShopCategory> onClick, int place = 0)
    {
        button.sceneObject.Add<ShopTraceLogComponent>().Set(ShopTraceLogManager.GetShopCaategoryToTraceID(category) + place, "B");
        button.onTrigger = pressed =>
        {
            ShopTraceLogManager.instance.AddTraceLog(pressed.sceneObject.Get<ShopTraceLogComponent>());
            onClick(category);
        };
    }

    static int CountNews(ShopCategory shelf) => shelf switch
    {
        ShopCategory.ATTENDANCE => ShopManager.instance.attendanceProductInfoList.Count(info => ShopManager.instance.CountWaitingRewards(info.id) > 0),
        ShopCategory.SUBSCRIPTION => SubscriptionManager.WaitingMonths,
        _ => ShopManager.CountNew(shelf),
    };
}
