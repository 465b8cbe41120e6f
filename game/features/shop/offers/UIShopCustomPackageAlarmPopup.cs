namespace Game.Features.Shop.Offers;

/// <summary>Packages that the buyer puts together.</summary>
public sealed class UIShopCustomPackageAlarmPopup : UIShopAlarmPopup
{
    public new const string POPUP_NAME = "ShopCustomPackageAlarmPopup";
}
