namespace Game.Features.Boxers.Costumes;

/// <summary>
/// All costumes of one kind for one boxer. He tries on what is touched, and keeps it when it is his and the player says so; what is
/// not bought yet can be bought here.
/// </summary>
public sealed class UIAvatarDecoItemListPanel : SceneComponent
{
    /// <summary>With his hands down, so that one sees what he wears.</summary>
    public const string Standing = "Lobby";

    /// <summary>How he shows a kind of costume.</summary>
    static readonly Dictionary<CostumeType, string> _previews = new()
    {
        [CostumeType.HAIR] = "idle_CosPreview_Head", [CostumeType.ACC] = "idle_CosPreview_Head", [CostumeType.MUSTACHE] = "idle_CosPreview_Head",
        [CostumeType.TOP] = "idle_CosPreview_Top", [CostumeType.BOTTOMS] = "idle_CosPreview_Bottom", [CostumeType.SHOES] = "idle_CosPreview_Shoes",
        [CostumeType.MAKEUP] = "idle_CosPreview_Shoes", [CostumeType.BELT] = "idle_CosPreview_Belt",
    };

    readonly List<CostumeItemData> _shown = [];

    int _characterId;
    CostumeItemData? _current;
    Action? _onDressed;

    public UIRecyclingScrollView _scrollView = null!;
    public UIPurchaseCostume _detail = null!;

    /// <summary>How many of them the player has.</summary>
    public UILabelHelper _collection = null!;

    /// <summary>Leaves out what was made for the faces of others. Only hair and the like is.</summary>
    public UIToggle _hideLocked = null!;
    public SceneObject _hideLockedRow = null!;

    [Runtime] public CostumeType CostumeType { get; private set; }

    public bool hideLockedCostume => _hideLocked.value;

    public bool showDetailPopup
    {
        set => _detail.sceneObject.active = value;
    }

    /// <param name="charId">The boxer who is dressed.</param>
    /// <param name="onDressed">He wears something else.</param>
    public void Init(int charId, Action onDressed)
    {
        (_characterId, _onDressed) = (charId, onDressed);
        CostumeType = CostumeType.All;
    }

    public void OnBtnAction(CostumeType type)
    {
        if (type == CostumeType)
            return;

        showDetailPopup = false;
        (_current, CostumeType) = (null, type);
        _hideLockedRow.active = CostumeListItem.IsFaceBound(type);
        AccountDataManager.InitViewCharacter(_characterId);
        RefreshCostuemObject();
    }

    /// <summary>Looks again at what there is, what the player has and what the boxer wears.</summary>
    public void RefreshCostuemObject()
    {
        _shown.Clear();
        _shown.AddRange(CostumeItemTable.Items.Values
            .Where(row => row.costumeType == CostumeType && (row.IsActive || QuorinsInventory.IsOwnItem(row.itemID)) && (CheckEquipCostume(row) || !hideLockedCostume))
            .OrderByDescending(row => NotificationManager.Costume.IsNotificationSet(row.itemID)).ThenByDescending(row => QuorinsInventory.IsOwnItem(row.itemID))
            .ThenBy(row => row.arrayPriority).ThenBy(row => row.itemID));
        _scrollView.Initialization(_shown.Count, OnScrolling);
        _scrollView.RefreshAll();
        _collection.DoRefresh([_shown.Count(row => QuorinsInventory.IsOwnItem(row.itemID)), _shown.Count]);
        if (_current != null)
            _detail.Init(_characterId, _current);
        GameManager.player.OrNull()?.Idle(Standing);
        _onDressed?.Invoke();
    }

    /// <summary>It is made for every face, or for his.</summary>
    public bool CheckEquipCostume(CostumeItemData row) => row.dependencyID == 0 || row.dependencyID == _characterId;

    /// <summary>Bound to the button that puts it on.</summary>
    public void DoEquip()
    {
        if (_current is { } row && QuorinsInventory.Find(row.itemID) is { } copy)
        {
            GameItemManager.instance.RequestItemEquip(_characterId, copy.sn, row.costumeType, RefreshCostuemObject);
            Sounds.Play("Global_UI_Costume_Equip");
        }
    }

    /// <summary>Bound to the button that puts on all that belongs to it.</summary>
    public void DoSetItemEquip()
    {
        if (_current is not { } row || CostumeSetTable.Instance.FindSetOf(row.itemID) is not { } set)
            return;

        GameItemManager.instance.RequestItemEquipAll(_characterId,
            [.. set.CostumeIdList.Select(id => (QuorinsInventory.Find(id)!.sn, CostumeItemTable.Instance[id]!.costumeType))], RefreshCostuemObject);
        Sounds.Play("Global_UI_Costume_Equip");
    }

    /// <summary>Bound to the price.</summary>
    public void TryPurchase()
    {
        if (_current is not { } row || GameItemManager.GetPurchaseData(row) is not { } product || !UIPopupShortcut.CheckMoney(product.priceAmount, product.priceType))
            return;

        QuorinsGameShop.Instance.PurchaseGameShopProduct(product.productID, (result, _, _, _) =>
        {
            if (result.isSuccess)
                PurchaseComplete(row);
        });
    }

    /// <summary>Whoever buys something has seen it, and wants to wear it.</summary>
    void PurchaseComplete(CostumeItemData row)
    {
        NotificationManager.Costume.Reset(row.itemID);
        DoEquip();
        GameManager.player.OrNull()?.Provoke();
        var toast = ToastCommonRewardIcon.Create(new RewardItem(RewardTypes.REWARD_ITEM, row.itemID, 1));
        toast.SetText(StringTable.Instance.GetItem("Popup_GoodsPurchaseGuide_PurchaseCompletedDes"));
        toast.ShowCommonRewardIcon();
        CostumeCollectionManager.instance.RequestCostumeCollectionInfo(null);
    }

    void OnScrolling(UIRecyclingListItem entry, int index)
    {
        if (entry.GetComponent<CostumeListItem>() is not { } item || _shown.ElementAtOrDefault(index) is not { } row)
            return;

        item.Init(_characterId, row, RefreshInfomations, isOverlay: true);
        item.SetSelect(row == _current);
        if (AccountDataManager.UserData?.GetCharacterData(_characterId) is not AccountCharacterData boxer || !boxer.IsEquipCostume(row.itemID))
            return;

        if (CharacterBuildUtility.isHideCostume(CharacterBuildUtility.ConvertCostumeItemList(boxer.GetEquippedCostumeInventoryItems()), row))
            item.SetHided(true);
        else
            item.SetEquiped(true);
    }

    void RefreshInfomations(CostumeListItem entry, bool showDetail)
    {
        if (entry.Item is { } row)
            TryOn(row);
    }

    /// <summary>He puts it on, and shows it. It stays his only when he has it.</summary>
    public void TryOn(CostumeItemData row)
    {
        _current = row;
        NotificationManager.Costume.Reset(row.itemID);
        if (CheckEquipCostume(row))
            new CharacterApplyDataBuilder().SetAddOneCostume(row, _characterId).Build(GameManager.player);
        if (_previews.TryGetValue(row.costumeType, out var clip))
            GameManager.player.OrNull()?.Idle(clip);
        showDetailPopup = true;
        _detail.Init(_characterId, row);
        _scrollView.RefreshAll();
    }
}
