namespace Game.Features.Items;

/// <summary>The bag: what is used up, and tickets that let the player choose.</summary>
public sealed class UIInventoryPanel : UIPanelActivity
{
    List<CatalogItemView> _allItemList = [];
    CatalogItemView? _selected;

    /// <summary>All, what is used up, and choices.</summary>
    public UITabButton[] _tabs = [];
    public UIRecyclingScrollView _scrollView = null!;
    public SceneObject _emptyObject = null!, _leftSide = null!;
    public UISprite _itemIcon = null!;
    public UILabel _itemName = null!, _itemDesc = null!;
    public UILabelHelper _itemValue = null!;
    public SceneObject _deliveryBtn = null!, _routes = null!;

    public override void OnEnter()
    {
        base.OnEnter();
        for (var i = 0; i < _tabs.Length; i++)
        {
            var tab = i;
            _tabs[i].onTrigger = _ => RefreshScrollView(tab);
        }

        QuorinsInventory.Instance.CatalogChanged += RefreshView;
        RefreshScrollView(0);
    }

    public override void OnExit()
    {
        QuorinsInventory.Instance.CatalogChanged -= RefreshView;
        base.OnExit();
    }

    /// <summary>After something was taken, too.</summary>
    public override void Refresh() => RefreshScrollView(Array.FindIndex(_tabs, tab => tab.isChecked));

    public void OnClickDelivery()
    {
        if (_selected is { } ticket && GearSelectTable.Instance.GetGearSelectData(ticket.ItemId) is { } row)
            UIPopupShortcut.ShowProductSelectCataloguesPopup(row, Math.Min(ticket.ItemValue, row.ItemOpenLimit), Refresh);
    }

    public void OnClickRoutes() => UIPopupShortcut.ShowMaterialDetailPopup(GameItemTable.Instance.GetItemData(_selected!.ItemId));

    /// <summary>Something came or went while the bag is open.</summary>
    void RefreshView(CatalogItemView changed, bool? isNew) => Refresh();

    void RefreshScrollView(int tab)
    {
        for (var i = 0; i < _tabs.Length; i++)
            _tabs[i].isChecked = i == tab;
        _allItemList = SortOrder(QuorinsInventory.Instance.GetCatalogDictionary().Values.Where(view => view.ItemValue > 0 && IsListed(view, tab)));
        _emptyObject.active = _allItemList.Count == 0;
        _selected = _allItemList.Find(view => view.ItemId == _selected?.ItemId) ?? _allItemList.FirstOrDefault();
        _scrollView.Initialization(_allItemList.Count, (entry, index) =>
        {
            entry.GetComponent<UICommonItemIcon>()?.Set(_allItemList[index], OnClickListItem);
            entry.GetComponent<UICommonItemIcon>()?.SetSelect(_allItemList[index] == _selected);
        });
        RefreshSelected();
    }

    void OnClickListItem(CatalogItemView view)
    {
        _selected = view;
        _scrollView.RefreshAll();
        RefreshSelected();
    }

    void RefreshSelected()
    {
        _leftSide.active = _selected != null;
        if (_selected is not { } view)
            return;

        var (icon, name, desc) = UICommonItemIcon.TextsOf(view);
        _itemIcon.SetSprite(icon);
        _itemName.SetTextWithId(name);
        _itemDesc.SetTextWithId(desc);
        _itemValue.DoRefresh([view.ItemValue]);
        _deliveryBtn.active = view.CatalogItemType == CatalogItemType.GearSelectItem;
        _routes.active = ItemObtainRouteTable.Instance.GetItemObtainRouteData(view.ItemId) != null;
    }

    /// <summary>New things first, then tickets.</summary>
    static List<CatalogItemView> SortOrder(IEnumerable<CatalogItemView> views) =>
        [.. views.OrderByDescending(IsNew).ThenByDescending(view => view.CatalogItemType).ThenBy(view => view.ItemId)];

    static bool IsNew(CatalogItemView view) => NotificationManager.Inventory.IsExist((int)view.CatalogItemType, view.ItemId);

    /// <param name="tab">0: all.</param>
    public static bool IsListed(CatalogItemView view, int tab = 0) => view.CatalogItemType switch
    {
        CatalogItemType.GearSelectItem => tab != 1 && GearSelectTable.Instance.GetGearSelectData(view.ItemId) is { Inventory: true },
        _ => tab != 2 && ConsumeItemTable.Instance.Get(view.ItemId) is { Inventory: true },
    };
}

/// <summary>An entry of the bag.</summary>
public sealed class UICommonItemIcon : SceneComponent
{
    CatalogItemView? _view;
    Action<CatalogItemView>? _onClick;

    public UISprite _icon = null!;
    public UILabelHelper _value = null!;
    public SceneObject _select = null!;
    public UINotificationIcon _notification = null!;

    public static (string icon, string name, string desc) TextsOf(CatalogItemView view) => view.CatalogItemType == CatalogItemType.GearSelectItem
        ? GearSelectTable.Instance.GetGearSelectData(view.ItemId) is { } ticket ? (ticket.Image, ticket.Name, ticket.Desc) : ("", "", "")
        : GameItemTable.Instance.GetItemData(view.ItemId) is { } row ? (row.iconName, row.nameID, row.descID) : ("", "", "");

    public void Set(CatalogItemView view, Action<CatalogItemView> onClick)
    {
        (_view, _onClick) = (view, onClick);
        sceneObject.name = $"Item{view.ItemId}";
        _icon.SetSprite(TextsOf(view).icon);
        _value.DoRefresh([view.ItemValue]);
        _notification.Format((int)view.CatalogItemType, view.ItemId);
        _notification.Refresh();
    }

    public void SetSelect(bool active) => _select.active = active;

    public void OnClickItemIcon()
    {
        _notification.OnClick();
        _onClick?.Invoke(_view!);
    }
}
