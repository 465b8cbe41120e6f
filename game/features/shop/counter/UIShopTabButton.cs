namespace Game.Features.Shop.Counter;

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
