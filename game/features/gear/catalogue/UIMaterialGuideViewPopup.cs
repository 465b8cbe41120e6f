namespace Game.Features.Gear.Catalogue;

/// <summary>Where to get something, with a way to each place, offers of the shop first. For gear to use up, gold may buy some at once.</summary>
public sealed class UIMaterialGuideViewPopup : UIPopupActivity
{
    public const string NAME = "MaterialGuideViewPopup";

    public static readonly IntentKey<GameItemData> INTENT_MATERIAL_DATA = new();

    /// <summary>The piece needs others to grow with, whatever they are.</summary>
    public static readonly IntentKey<bool> IS_FOR_GROWTH = new();

    /// <summary>The ways to any gear stand in the table under this number.</summary>
    const int AnyGear = 0;

    /// <summary>The way to today's picks in the shop.</summary>
    const int Shelf = 2;

    GameItemData? materialData;
    bool _isForGrowth;

    public UISprite _icon = null!;
    public UILabel _name = null!, _desc = null!;
    public UILabelHelper _amount = null!;
    public UIRecyclingScrollView _routes = null!;

    public override void OnCreate(Intent it)
    {
        if (it.Get(INTENT_MATERIAL_DATA) is not { } item)
        {
            OnCancel();
            return;
        }

        (materialData, _isForGrowth) = (item, it.Get(IS_FOR_GROWTH));
        _icon.SetSprite(item.iconName);
        _name.SetTextWithId(_isForGrowth ? "Popup_ObtainRoute_ToUseUp" : item.nameID);
        _desc.SetTextWithId(_isForGrowth ? "Popup_ObtainRoute_ToUseUp_Desc" : item.descID);
        _amount.sceneObject.active = !_isForGrowth;
        UIPopupManager.instance.onClose += OnCloseRefreshUI;
        OnCloseRefreshUI();
        if (_isForGrowth)
            ShopService.RequestShopProductData((_, _) => OnCloseRefreshUI());
    }

    /// <summary>Offers are bought over this popup: it shows what is left of them.</summary>
    void OnCloseRefreshUI()
    {
        if (isGone || materialData is not { } item)
            return;

        _amount.DoRefresh([QuorinsInventory.GetItemCount(item.itemID)]);
        var row = ItemObtainRouteTable.Instance.GetItemObtainRouteData(_isForGrowth ? AnyGear : item.itemID);
        List<int> crmList = [.. (row?.ProductIDs ?? []).Where(id => !ShopManager.IsCRMProductSoldOut(item.itemID, id))];
        List<ObtainRouteData> ways = [.. (row?.ObtainRouteIDs ?? []).Select(id => ItemObtainRouteTable.Instance.GetObtainRouteData(id)).OfType<ObtainRouteData>()];

        // What lies there depends on the player's tier.
        if (!_isForGrowth && AccountDataManager.UserData is { } player && !RotationShopTable.MayHold(item.itemID, TierTable.Instance.GetMyTier((int)player.LeaderScore)))
            ways.RemoveAll(way => way.ObtainRouteID == Shelf);
        var bought = _isForGrowth && item is GearItemData gear ? GearShelf.Best(gear.gearItemType, gear.rarity) : null;
        var first = bought == null ? 0 : 1;
        var main = bought == null ? ways.Find(UIMaterialRouteListItem.IsOpen) : null;
        _routes.Initialization(first + crmList.Count + ways.Count, (entry, place) =>
        {
            if (entry.GetComponent<UIMaterialRouteListItem>() is not { } line)
                return;

            line.sceneObject.name = $"Way{place}";
            var index = place - first;
            if (index < 0)
                line.SetUI(bought!, OnBought);
            else if (index < crmList.Count)
                line.SetUI(CRMProductTable.Instance.GetCRMData(crmList[index])!, crmList);
            else if (ways.ElementAtOrDefault(index - crmList.Count) is { } way)
                line.SetUI(way, way == main, OnCancel);
        });
    }

    /// <summary>Once the shelf has nothing more for him, he goes on where he was.</summary>
    void OnBought()
    {
        UIPanelManager.instance.current?.Refresh();
        if (!isGone && materialData is GearItemData gear && GearShelf.Best(gear.gearItemType, gear.rarity) == null)
            OnCancel();
        else
            OnCloseRefreshUI();
    }

    public override void OnClose() => UIPopupManager.instance.onClose -= OnCloseRefreshUI;
}
