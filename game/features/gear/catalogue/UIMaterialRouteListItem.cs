using System.Globalization;

namespace Game.Features.Gear.Catalogue;

/// <summary>A way to something. One that is closed tells when it opens.</summary>
public sealed class UIMaterialRouteListItem : SceneComponent
{
    Action? _onClick;

    public UILabel _name = null!, _desc = null!, _shortcut = null!, _price = null!;
    public UICustomButton _shortcutButton = null!;

    /// <summary>In its place: the yellow one, and that of what gold buys here and now.</summary>
    public SceneObject _mainButton = null!, _buyButton = null!;

    public static bool IsOpen(ObtainRouteData route) => route.ConditionID == 0 || AchievementManager.instance.IsUnlocked(route.ConditionID);

    /// <param name="isMain">Whoever just presses on goes this way.</param>
    /// <param name="onLeave">Called before the player goes there.</param>
    public void SetUI(ObtainRouteData route, bool isMain, Action onLeave)
    {
        Show(route.Name, route.Desc, "Popup_ObtainRoute_Go", () =>
        {
            onLeave();
            OnClickDestination(route.DestinationID);
        });
        (_mainButton.active, _shortcutButton.sceneObject.active) = (isMain, !isMain);
        _shortcutButton.isEnabled = IsOpen(route);
        _shortcutButton.SetDisableToastStringID(route.ConditionDesc);
    }

    /// <summary>An offer that brings it. Offers that belong together bear one name.</summary>
    /// <param name="crmList">All that bring it: they are shown side by side.</param>
    public void SetUI(CRMProductData offer, List<int> crmList)
    {
        Show(ShopManager.GroupOf(offer)?.CRMGroupName ?? offer.Name, "Common_Name_ObtainRoute_CRM", "Popup_ObtainRoute_ProductPopupButton", () => OnClickCRM(offer, crmList));
        _shortcutButton.isEnabled = true;
    }

    /// <summary>Gear of today's shelf, without a walk to the shop.</summary>
    public void SetUI(RotationProductData row, Action onBought)
    {
        var gear = GameItemTable.Instance.GetGear(row.itemID)!;
        Show(gear.nameID, "Popup_ObtainRoute_Today", "Shop_Buy", () => GearShelf.Buy(row, onBought));
        _desc.SetTextWithId("Popup_ObtainRoute_Today", GearTexts.Grade(gear.rarity));
        _price.text = GearShelf.PriceOf(row).ToString("n0", CultureInfo.CurrentCulture);
        (_buyButton.active, _shortcutButton.sceneObject.active) = (true, false);
    }

    public void OnClickRoute() => _onClick?.Invoke();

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
        (_mainButton.active, _buyButton.active, _shortcutButton.sceneObject.active) = (false, false, true);
    }
}
