namespace Game.Features.Gym.Club;

/// <summary>One choice: no pass, or one that the player has or can buy here.</summary>
public sealed class UIHealthClubMemberShipSelectItem : SceneComponent
{
    Action<ConsumeItemData?>? _callback;
    ConsumeItemData? _tableData;
    OtherProductData? _dbData;

    public SceneObject _noSelectionUIObj = null!, _itemUIObj = null!;
    public UIPriceItem _priceItem = null!;
    public UISprite _itemIcon = null!;
    public UILabel _itemName = null!, _itemDesc = null!;
    public UILabelHelper _itemCount = null!, _buyItemCount = null!;

    public void Init(Action<ConsumeItemData?> onSelected)
    {
        (_noSelectionUIObj.active, _itemUIObj.active) = (true, false);
        _callback = onSelected;
    }

    public void Init(OtherProductData data, Action<ConsumeItemData?> onSelected)
    {
        (_noSelectionUIObj.active, _itemUIObj.active) = (false, true);
        (_dbData, _tableData, _callback) = (data, GameItemTable.Instance.GetItemData(data.itemID) as ConsumeItemData, onSelected);
        RefreshUI();
    }

    public void OnClickBuy()
    {
        if (_dbData is { } row)
            ResourceShortage.CheckHardCurrency(row.priceAmount, () => ShopService.RequestPurchaseShopProduct(row.productID, (_, _) => RefreshUI(),
                packageID: 0, productCount: 1, repurchase: false, customPackIds: null));
    }

    public void OnClickSelect()
    {
        UIPopupManager.instance.ClosePopup();
        _callback?.Invoke(_tableData);
    }

    void RefreshUI()
    {
        if (isGone || _dbData is not { } row)
            return;

        _itemIcon.SetSprite(row.icon);
        _itemName.text = StringTable.Instance.GetItem(row.name);
        _itemDesc.text = StringTable.Instance.GetItem(row.descID);
        _itemCount.DoRefresh([QuorinsInventory.GetItemCount(row.itemID)]);
        _buyItemCount.DoRefresh([row.itemCount]);
        _priceItem.SetPrice(row);
    }
}
