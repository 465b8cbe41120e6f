namespace Game.Features.Houses;

/// <summary>Where a rich boxer buys houses, cars and servants, and says which of them he shows.</summary>
public sealed class UISuperRichPanel : UIPanelActivity
{
    /// <summary>The kind that opens first.</summary>
    public static readonly IntentKey<eSuperRichType> SuperRichType = new();

    static readonly string[] _showTexts = ["Scene_SuperRich_ShowHouse", "Scene_SuperRich_ShowVehicle", "Scene_SuperRich_ShowStaff"];

    eSuperRichType _currentType;
    SuperRichData? _currentItem;
    List<SuperRichData> _curItemList = [];

    public UISuperRichTab[] _tabs = [];
    public UIRecyclingScrollView _scrollView = null!;
    public UISprite _picture = null!, _face = null!;
    public UILabel _title = null!, _desc = null!, _effect = null!;
    public UILabelHelper _retainCount = null!, _equipText = null!;
    public UIPriceItem _buy = null!;
    public SceneObject _equip = null!, _equipped = null!;

    static SuperRichManager Owned => SuperRichManager.Instance;

    public override void HandleContext(Intent it)
    {
        base.HandleContext(it);
        _currentType = it.Get(SuperRichType);
    }

    public override void OnEnter()
    {
        base.OnEnter();
        Owned.ClearPurchaseData();
        OnClickTab(_currentType);
    }

    public override IBackup Backup() => new OpenTab(_currentType);

    public override void Restore(IBackup? backup)
    {
        base.Restore(backup);
        if (backup is OpenTab before)
            OnClickTab(before.Type);
    }

    public void OnClickTab(eSuperRichType type)
    {
        _currentType = type;
        _curItemList = [.. (SuperRichTable.Instance.GetSuperRichData(type) ?? []).Where(row => row.IsActive || Owned.IsOwnSuperRich(row.Id))];
        _currentItem = Owned.GetEquipSuperRich(type) ?? _curItemList.Find(row => !Owned.IsOwnSuperRich(row.Id)) ?? _curItemList.FirstOrDefault();
        Refresh();
        _scrollView.ResetPosition();
        if (type != eSuperRichType.HOUSE)
            OutGameTutorialManager.instance.Check(type == eSuperRichType.VEHICLE ? CheckTimingType.BUTTON_WHEELS : CheckTimingType.BUTTON_ENTOURAGE);
    }

    public override void Refresh()
    {
        base.Refresh();
        foreach (var tab in _tabs)
            tab.Show(_currentType);
        _scrollView.Initialization(_curItemList.Count, (entry, index) => entry.GetComponent<UISuperRichListItem>()?.Init(_curItemList[index], _currentItem, Choose));
        _scrollView.RefreshAll();
        if (_currentItem is not { } item)
            return;

        UISuperRichListItem.ShowPicture(item, _picture, _face);
        _title.text = StringTable.Instance.GetItem(item.Name);
        _desc.text = StringTable.Instance.GetItem(item.Desc);
        _effect.text = EffectOf(item);
        _retainCount.DoRefresh([Owned.GetRetainCount(_currentType), _curItemList.Count]);
        var (isOwned, isShown) = (Owned.IsOwnSuperRich(item.Id), Owned.GetMyEquipData().IsEquipSuperRich(item.Id));
        (_buy.sceneObject.active, _equip.active, _equipped.active) = (!isOwned, isOwned && !isShown, isShown);
        _buy.SetPrice(item.PriceType, item.PriceValue);
        _equipText.SetTextWithId(_showTexts[(int)_currentType]);
    }

    public void OnClickBuy()
    {
        if (_currentItem is not { } item || !UIPopupShortcut.CheckMoney(item.PriceValue, item.PriceType))
            return;

        SuperRichService.RequestBuy(item.Id, result =>
        {
            if (!result.isSuccess)
                return;

            // The new thing is seen in its place before he goes on.
            Owned.SetPurchaseData(item.Id);
            Equip(item, () => GameManager.Goto(GameSceneType.SuperrichPurchaseMode, new() { { UISuperRichPurchasePanel.SUPERRICH_ID, item.Id } }));
        });
    }

    public void OnClickEquip()
    {
        if (_currentItem is { } item)
            Equip(item, Refresh);
    }

    static void Equip(SuperRichData item, Action done)
    {
        var slot = new SuperRichSlot();
        Owned.GetMyEquipData().copyTo(slot);
        slot.SetItem(item);
        SuperRichService.RequestEquip(slot, result =>
        {
            if (result.isSuccess)
                done();
        });
    }

    static string EffectOf(SuperRichData item) => StringTable.Instance.Format(item.RewardDesc,
        item.RewardType == eRewardType.Wheel ? Constants.instance.SuperRich_Vehicle_ReduceTime * item.RewardValue : item.RewardValue) ?? "";

    void Choose(SuperRichData item)
    {
        _currentItem = item;
        Refresh();
    }

    sealed record OpenTab(eSuperRichType Type) : IBackup;
}

/// <summary>Opens houses, cars or servants.</summary>
public sealed class UISuperRichTab : SceneComponent, IScreenTab
{
    public eSuperRichType type;
    public SceneObject _on = null!, _off = null!;

    public bool isOpen => _on.active;

    public void Show(eSuperRichType current) => (_on.active, _off.active) = (type == current, type != current);

    public void OnClickTab() => sceneObject.GetAbove<UISuperRichPanel>()?.OnClickTab(type);
}

/// <summary>One thing in the list, with its price, or whether the player has it.</summary>
public sealed class UISuperRichListItem : SceneComponent
{
    Action? _onClick;

    public UISprite _picture = null!, _face = null!;
    public UILabel _name = null!, _price = null!;
    public SceneObject _coin = null!, _owned = null!, _shown = null!, _chosen = null!;

    public void Init(SuperRichData item, SuperRichData? current, Action<SuperRichData> onClick)
    {
        ShowPicture(item, _picture, _face);
        _name.text = StringTable.Instance.GetItem(item.Name);
        var isOwned = SuperRichManager.Instance.IsOwnSuperRich(item.Id);
        _price.text = isOwned ? "" : $"{item.PriceValue:N0}";
        (_coin.active, _owned.active, _shown.active) = (!isOwned, isOwned, SuperRichManager.Instance.GetMyEquipData().IsEquipSuperRich(item.Id));
        (_chosen.active, _onClick) = (item == current, () => onClick(item));
    }

    public void OnClickItem() => _onClick?.Invoke();

    /// <summary>People are square, houses and cars wide.</summary>
    public static void ShowPicture(SuperRichData item, UISprite picture, UISprite face)
    {
        var isPerson = item.Category == eSuperRichType.STAFF;
        (picture.sceneObject.active, face.sceneObject.active) = (!isPerson, isPerson);
        (isPerson ? face : picture).SetSprite(item.Image);
    }
}

/// <summary>The new thing in its place: the player stands before it.</summary>
public sealed class UISuperRichPurchasePanel : UIPanelActivity
{
    public static readonly IntentKey<int> SUPERRICH_ID = new();

    public UILabel _itemName = null!, _itemDesc = null!;

    public override void OnEnter()
    {
        base.OnEnter();
        GameManager.player.OrNull()?.Idle(SuperRichManager.Instance.GetHouseAnimation());
    }

    public override void HandleContext(Intent it)
    {
        base.HandleContext(it);
        if (SuperRichTable.Instance.GetSuperRichData(it.Get(SUPERRICH_ID)) is not { } item)
            return;

        _itemName.text = StringTable.Instance.GetItem(item.Name);
        _itemDesc.text = StringTable.Instance.GetItem(item.Desc);
    }

    public void OnClickBack() => GameManager.OnBackButton();
}
