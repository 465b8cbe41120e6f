namespace Game.Features.Gear.Catalogue;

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
