namespace Game.Features.Items;

/// <summary>The bag: what is used up, and tickets that let the player choose.</summary>
public sealed class UIInventoryPanel : UIPanelActivity
{
    /// <summary>What the bag holds of each kind.</summary>
    readonly Dictionary<CatalogItemType, List<CatalogItemView>> _catalogItemDic = [];

    List<CatalogItemView> _allItemList = [];
    int _selectTab;

    /// <summary>0 for none.</summary>
    int _selectID;

    /// <summary>All, what is used up, and choices.</summary>
    public UITabButton[] _tabs = [];
    public UIRecyclingScrollView _scrollView = null!;
    public SceneObject _emptyObject = null!, _leftSide = null!;
    public UISprite _itemIcon = null!;
    public UILabel _itemName = null!, _itemDesc = null!;
    public UILabelHelper _itemValue = null!;
    public SceneObject _deliveryBtn = null!, _useBtn = null!, _routes = null!;

    public override void OnEnter()
    {
        base.OnEnter();
        for (var i = 0; i < _tabs.Length; i++)
        {
            var tab = i;
            _tabs[i].onTrigger = _ =>
            {
                OpenTab(tab);
                _scrollView.ResetPosition();
            };
        }

        QuorinsInventory.Instance.CatalogChanged += RefreshView;
        _selectID = 0;
        Initialize();
        OpenTab(0);
    }

    public override void OnExit()
    {
        QuorinsInventory.Instance.CatalogChanged -= RefreshView;
        base.OnExit();
    }

    public override IBackup? Backup() => new BackupData(_selectTab, _selectID);

    /// <summary>Whoever went where more of a thing can be had comes back to it.</summary>
    public override void Restore(IBackup? backup)
    {
        if (backup is not BackupData saved)
            return;

        (_selectTab, _selectID) = (saved.Tab, saved.Item);
        RefreshScrollView();
    }

    /// <summary>After something was taken, too.</summary>
    public override void Refresh()
    {
        Initialize();
        RefreshScrollView();
    }

    public void OnClickDelivery()
    {
        if (Selected is { } ticket && GearSelectTable.Instance.GetGearSelectData(ticket.ItemId) is { } row)
            UIPopupShortcut.ShowProductSelectCataloguesPopup(row, Math.Min(ticket.ItemValue, row.ItemOpenLimit), Refresh);
    }

    /// <summary>What it was shows for a moment.</summary>
    public void OnClickUse()
    {
        var item = _selectID;
        GameItemManager.UseItem(item, () =>
        {
            var toast = ToastCommonRewardIcon.Create(new RewardItem(RewardTypes.REWARD_ITEM, item, 1));
            toast.SetText(StringTable.Instance.GetItem("Scene_Inventory_Used"));
            toast.ShowCommonRewardIcon();
        });
    }

    public void OnClickRoutes() => UIPopupShortcut.ShowMaterialDetailPopup(GameItemTable.Instance.GetItemData(_selectID));

    sealed record BackupData(int Tab, int Item) : IBackup;

    CatalogItemView? Selected => _allItemList.Find(view => view.ItemId == _selectID);

    void Initialize()
    {
        foreach (var type in Enum.GetValues<CatalogItemType>())
            _catalogItemDic[type] = [.. QuorinsInventory.Instance.GetCatalogDictionary().Values.Where(view => view.CatalogItemType == type && view.ItemValue > 0 && IsListed(view))];
        SortOrderAllList();
    }

    /// <summary>Something came or went while the bag is open.</summary>
    void RefreshView(CatalogItemView changed, bool? isNew) => Refresh();

    List<CatalogItemView> Shown => _selectTab switch
    {
        0 => _allItemList,
        1 => _catalogItemDic[CatalogItemType.ConsumeItem],
        _ => _catalogItemDic[CatalogItemType.GearSelectItem],
    };

    void OpenTab(int tab)
    {
        _selectTab = tab;
        if (!Shown.Exists(view => view.ItemId == _selectID))
            _selectID = Shown.FirstOrDefault()?.ItemId ?? 0;
        RefreshScrollView();
    }

    /// <summary>Nothing takes the place of what is gone by itself: whoever clicks once more must not use something else up.</summary>
    void RefreshScrollView()
    {
        for (var i = 0; i < _tabs.Length; i++)
            _tabs[i].isChecked = i == _selectTab;
        var shown = Shown;
        _emptyObject.active = shown.Count == 0;
        _scrollView.Initialization(shown.Count, (entry, index) =>
        {
            entry.GetComponent<UICommonItemIcon>()?.Set(shown[index], OnClickListItem);
            entry.GetComponent<UICommonItemIcon>()?.SetSelect(shown[index].ItemId == _selectID);
        });
        RefreshSelected();
    }

    void OnClickListItem(CatalogItemView view)
    {
        _selectID = view.ItemId;
        _scrollView.RefreshAll();
        RefreshSelected();
    }

    void RefreshSelected()
    {
        _leftSide.active = Selected != null;
        if (Selected is not { } view)
            return;

        var (icon, name, desc) = UICommonItemIcon.TextsOf(view);
        _itemIcon.SetSprite(icon);
        _itemName.SetTextWithId(name);
        _itemDesc.SetTextWithId(desc);
        _itemValue.DoRefresh([view.ItemValue]);
        _deliveryBtn.active = view.CatalogItemType == CatalogItemType.GearSelectItem;
        _useBtn.active = ConsumeItemTable.Instance.Get(view.ItemId) is { IsUsedAnywhere: true };
        _routes.active = ItemObtainRouteTable.Instance.GetItemObtainRouteData(view.ItemId) != null;
    }

    /// <summary>Tickets come before what is used up.</summary>
    void SortOrderAllList()
    {
        foreach (var (type, views) in _catalogItemDic.ToList())
            _catalogItemDic[type] = SortOrder(views);
        _allItemList = SortOrder([.. _catalogItemDic[CatalogItemType.GearSelectItem], .. _catalogItemDic[CatalogItemType.ConsumeItem]]);
    }

    /// <summary>New things first.</summary>
    static List<CatalogItemView> SortOrder(List<CatalogItemView> views) => [.. views.OrderByDescending(IsNew).ThenByDescending(view => view.CatalogItemType).ThenBy(view => view.ItemId)];

    static bool IsNew(CatalogItemView view) => NotificationManager.Inventory.IsExist((int)view.CatalogItemType, view.ItemId);

    /// <summary>It has a place in the bag.</summary>
    public static bool IsListed(CatalogItemView view) => view.CatalogItemType == CatalogItemType.GearSelectItem
        ? GearSelectTable.Instance.GetGearSelectData(view.ItemId) is { Inventory: true } : ConsumeItemTable.Instance.Get(view.ItemId) is { Inventory: true };
}

/// <summary>An entry of the bag.</summary>
public sealed class UICommonItemIcon : SceneComponent
{
    CatalogItemView? _view;
    Action<CatalogItemView>? _onClick;

    public UISprite _icon = null!;

    /// <summary>What a ticket is for.</summary>
    public UILabel _name = null!;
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
        var name = view.CatalogItemType == CatalogItemType.GearSelectItem ? GearSelectTable.Instance.GetGearSelectData(view.ItemId)?.SubName ?? "" : "";
        _name.text = name.Length > 0 ? StringTable.Instance.GetItem(name) : "";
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
