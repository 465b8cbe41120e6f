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

/// <summary>A way to something. One that is closed tells when it opens.</summary>
public sealed class UIMaterialRouteListItem : SceneComponent
{
    Action? _onClick;

    public UILabel _name = null!, _desc = null!, _shortcut = null!;
    public UICustomButton _shortcutButton = null!;

    /// <param name="onLeave">Called before the player goes there.</param>
    public void SetUI(ObtainRouteData route, Action onLeave)
    {
        Show(route.Name, route.Desc, "Popup_ObtainRoute_Go", () =>
        {
            onLeave();
            OnClickDestination(route.DestinationID);
        });
        _shortcutButton.isEnabled = IsConditionMet(route.ConditionID);
        _shortcutButton.SetDisableToastStringID(route.ConditionDesc);
    }

    /// <summary>An offer that brings it. Offers that belong together bear one name.</summary>
    /// <param name="crmList">All that bring it: they are shown side by side.</param>
    public void SetUI(CRMProductData offer, List<int> crmList)
    {
        Show(ShopManager.GroupOf(offer)?.CRMGroupName ?? offer.Name, "Common_Name_ObtainRoute_CRM", "Popup_ObtainRoute_ProductPopupButton", () => OnClickCRM(offer, crmList));
        _shortcutButton.isEnabled = true;
    }

    public void OnClickRoute() => _onClick?.Invoke();

    static bool IsConditionMet(int conditionID) => conditionID == 0 || AchievementManager.instance.IsUnlocked(conditionID);

    static void OnClickDestination(int destinationId) => DestinationTractionDataManager.instance.DoGuide(destinationId);

    static void OnClickCRM(CRMProductData offer, List<int> crmList)
    {
        if (ShopManager.GroupOf(offer) is { } group)
            UICRMGroupPopup.Show(group);
        else
            ShowShopAlarmPopup(crmList.FindAll(id => ShopManager.GroupOf(CRMProductTable.Instance.GetCRMData(id)!) == null));
    }

    static void ShowShopAlarmPopup(List<int> offers) => UIPopupUtil.ShowPopup(UIShopAlarmPopup.POPUP_NAME, new() { { UIShopAlarmPopup.CRMIDList, offers } });

    void Show(string name, string desc, string shortcut, Action onClick)
    {
        _name.SetTextWithId(name);
        _desc.SetTextWithId(desc);
        _shortcut.SetTextWithId(shortcut);
        _onClick = onClick;
    }
}
