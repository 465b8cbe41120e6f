namespace Game.Features.Gear.Catalogue;

/// <summary>Where to get something, with a way to each place: offers of the shop first.</summary>
public sealed class UIMaterialGuideViewPopup : UIPopupActivity
{
    public const string NAME = "MaterialGuideViewPopup";

    public static readonly IntentKey<GameItemData> INTENT_MATERIAL_DATA = new();

    GameItemData? materialData;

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

        materialData = item;
        _icon.SetSprite(item.iconName);
        _name.SetTextWithId(item.nameID);
        _desc.SetTextWithId(item.descID);
        UIPopupManager.instance.onClose += OnCloseRefreshUI;
        OnCloseRefreshUI();
    }

    /// <summary>Offers are bought over this popup: it shows what is left of them.</summary>
    void OnCloseRefreshUI()
    {
        if (isGone || materialData is not { } item)
            return;

        _amount.DoRefresh([QuorinsInventory.GetItemCount(item.itemID)]);
        var row = ItemObtainRouteTable.Instance.GetItemObtainRouteData(item.itemID);
        List<int> crmList = [.. (row?.ProductIDs ?? []).Where(id => !ShopManager.IsCRMProductSoldOut(item.itemID, id))];
        List<ObtainRouteData> ways = [.. (row?.ObtainRouteIDs ?? []).Select(id => ItemObtainRouteTable.Instance.GetObtainRouteData(id)).OfType<ObtainRouteData>()];
        _routes.Initialization(crmList.Count + ways.Count, (entry, index) =>
        {
            if (entry.GetComponent<UIMaterialRouteListItem>() is not { } line)
                return;

            line.sceneObject.name = $"Way{index}";
            if (index < crmList.Count)
                line.SetUI(CRMProductTable.Instance.GetCRMData(crmList[index])!, crmList);
            else if (ways.ElementAtOrDefault(index - crmList.Count) is { } way)
                line.SetUI(way, OnCancel);
        });
    }

    public override void OnClose() => UIPopupManager.instance.onClose -= OnCloseRefreshUI;
}
