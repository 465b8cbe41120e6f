namespace Game.Features.Boxers.Costumes;

/// <summary>
/// All costumes of one kind for one boxer. He tries on what is touched, and keeps it when it is his and the player says so; what is
/// not bought yet can be bought here.
/// </summary>
public sealed class UIAvatarDecoItemListPanel : SceneComponent
{
    /// <summary>With his hands down, so that one sees what he wears.</summary>
    public const string Standing = "Lobby";

    readonly List<CostumeItemData> _shown = [];

    int _characterId;
    CostumeItemData? _current;

    public UIRecyclingScrollView _scrollView = null!;
    public UIPurchaseCostume _detail = null!;

    /// <summary>How many of them the player has.</summary>
    public UILabelHelper _collection = null!;

    [Runtime] public CostumeType CostumeType { get; private set; }

    public bool showDetailPopup
    {
        set => _detail.sceneObject.active = value;
    }

    /// <param name="charId">The boxer who is dressed.</param>
    public void Init(int charId)
    {
        _characterId = charId;
        CostumeType = CostumeType.All;
    }

    public void OnBtnAction(CostumeType type)
    {
        if (type == CostumeType)
            return;

        showDetailPopup = false;
        (_current, CostumeType) = (null, type);
        AccountDataManager.InitViewCharacter(_characterId);
        RefreshCostuemObject();
    }

    /// <summary>Looks again at what there is, what the player has and what the boxer wears.</summary>
    public void RefreshCostuemObject()
    {
        _shown.Clear();
        _shown.AddRange(CostumeItemTable.Items.Values
            .Where(row => row.costumeType == CostumeType && (row.IsActive || QuorinsInventory.IsOwnItem(row.itemID)) && CheckEquipCostume(row))
            .OrderByDescending(row => QuorinsInventory.IsOwnItem(row.itemID)).ThenBy(row => row.arrayPriority).ThenBy(row => row.itemID));
        _scrollView.Initialization(_shown.Count, OnScrolling);
        _scrollView.RefreshAll();
        _collection.DoRefresh([_shown.Count(row => QuorinsInventory.IsOwnItem(row.itemID)), _shown.Count]);
        if (_current != null)
            _detail.Init(_characterId, _current);
        GameManager.player.OrNull()?.Idle(Standing);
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

    /// <summary>Bound to the price.</summary>
    public void TryPurchase()
    {
        if (_current is not { } row || GameItemManager.GetPurchaseData(row) is not { } product || !UIPopupShortcut.CheckMoney(product.priceAmount, product.priceType))
            return;

        QuorinsGameShop.Instance.PurchaseGameShopProduct(product.productID, (result, _, _, _) =>
        {
            if (!result.isSuccess)
                return;

            // Whoever buys something has seen it, and wants to wear it.
            NotificationManager.Costume.Reset(row.itemID);
            DoEquip();
            GameManager.player.OrNull()?.Provoke();
        });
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

    /// <summary>He tries it on.</summary>
    void RefreshInfomations(CostumeListItem entry, bool showDetail)
    {
        _current = entry.Item;
        if (_current is not { } row)
            return;

        NotificationManager.Costume.Reset(row.itemID);
        new CharacterApplyDataBuilder().SetAddOneCostume(row, _characterId).Build(GameManager.player);
        showDetailPopup = showDetail;
        _detail.Init(_characterId, row);
        _scrollView.RefreshAll();
    }
}
