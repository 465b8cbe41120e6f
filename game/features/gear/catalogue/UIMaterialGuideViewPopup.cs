namespace Game.Features.Gear.Catalogue;

/// <summary>Where to get something, with a way to each place.</summary>
public sealed class UIMaterialGuideViewPopup : UIPopupActivity
{
    public const string NAME = "MaterialGuideViewPopup";

    public static readonly IntentKey<GameItemData> INTENT_MATERIAL_DATA = new();

    GameItemData? _item;

    public UISprite _icon = null!;
    public UILabel _name = null!, _desc = null!;
    public UILabelHelper _amount = null!;
    public UIMaterialRouteListItem[] _routes = [];

    public override void OnCreate(Intent it)
    {
        if (it.Get(INTENT_MATERIAL_DATA) is not { } item)
        {
            OnCancel();
            return;
        }

        _item = item;
        _icon.SetSprite(item.iconName);
        _name.SetTextWithId(item.nameID);
        _desc.SetTextWithId(item.descID);
        UIPopupManager.instance.onClose += Refresh;
        Refresh();
    }

    /// <summary>Offers are bought over this popup: it shows what is left of them.</summary>
    void Refresh()
    {
        if (isGone || _item is not { } item)
            return;

        _amount.DoRefresh([QuorinsInventory.GetItemCount(item.itemID)]);
        var row = ItemObtainRouteTable.Instance.GetItemObtainRouteData(item.itemID);
        List<CRMProductData> offers =
            [.. (row?.ProductIDs ?? []).Where(id => !ShopManager.IsCRMProductSoldOut(item.itemID, id)).Select(id => CRMProductTable.Instance.GetCRMData(id)).OfType<CRMProductData>()];
        List<ObtainRouteData> ways = [.. (row?.ObtainRouteIDs ?? []).Select(id => ItemObtainRouteTable.Instance.GetObtainRouteData(id)).OfType<ObtainRouteData>()];
        for (var i = 0; i < _routes.Length; i++)
        {
            if (i < offers.Count)
                _routes[i].SetUI(offers[i], offers);
            else
                _routes[i].SetUI(ways.ElementAtOrDefault(i - offers.Count), OnCancel);
        }
    }

    public override void OnClose() => UIPopupManager.instance.onClose -= Refresh;
}

/// <summary>A way to something. One that is closed tells when it opens.</summary>
public sealed class UIMaterialRouteListItem : SceneComponent
{
    ObtainRouteData? _route;
    CRMProductData? _offer;
    List<CRMProductData> _crmList = [];
    Action? _onLeave;

    public UILabel _name = null!, _desc = null!;

    static bool IsConditionMet(ObtainRouteData route) => route.ConditionID == 0 || AchievementManager.instance.IsUnlocked(route.ConditionID);

    /// <summary>Hidden for none.</summary>
    public void SetUI(ObtainRouteData? route, Action onLeave)
    {
        (_route, _offer, _onLeave) = (route, null, onLeave);
        sceneObject.active = route != null;
        if (route == null)
            return;

        _name.SetTextWithId(route.Name);
        _desc.SetTextWithId(IsConditionMet(route) ? route.Desc : route.ConditionDesc);
    }

    /// <summary>An offer that brings it. Offers that belong together bear one name.</summary>
    /// <param name="crmList">All that bring it: they are shown side by side.</param>
    public void SetUI(CRMProductData offer, List<CRMProductData> crmList)
    {
        (_route, _offer, _crmList, _onLeave) = (null, offer, crmList, null);
        sceneObject.active = true;
        _name.SetTextWithId(ShopManager.GroupOf(offer)?.CRMGroupName ?? offer.Name);
        _desc.SetTextWithId("Common_Name_ObtainRoute_CRM");
    }

    public void OnClickRoute()
    {
        if (_offer != null)
            OnClickCRM(_offer);
        else if (IsConditionMet(_route!))
        {
            _onLeave?.Invoke();
            DestinationTractionDataManager.instance.DoGuide(_route!.DestinationID);
        }
        else
            _route!.ConditionDesc.ShowToast();
    }

    void OnClickCRM(CRMProductData offer)
    {
        if (ShopManager.GroupOf(offer) is { } group)
            UICRMGroupPopup.Show(group);
        else
            UIPopupUtil.ShowPopup(UIShopAlarmPopup.POPUP_NAME,
                new() { { UIShopAlarmPopup.CRMIDList, _crmList.FindAll(other => ShopManager.GroupOf(other) == null).ConvertAll(other => other.productID) } });
    }
}
