namespace Velmora.UI;

/// <summary>What the shop has for the player today, and whether gear is cheaper to improve.</summary>
public sealed partial class UICommonMenu
{
    const string SHOP_DEFAULT_IMAGE = "Atlases/shop/Crm/shop";

    static readonly List<SaleEvent_Type> _gearSales =
    [
        SaleEvent_Type.GearUpgrade_Coin, SaleEvent_Type.GearOptionValueChange_Gold, SaleEvent_Type.GearOptionChange_Coin, SaleEvent_Type.GearOptionChange_OCoin,
        SaleEvent_Type.GearOptionValueChange_OCoin, SaleEvent_Type.CombineUpgradeGear_Coin,
    ];

    public UIRollingImage rolling = null!;
    public UIDiscountBox _discountEquipmentUI = null!;

    /// <summary>Without offers of his own the player sees the shop itself.</summary>
    void ShowOffers()
    {
        rolling.Create([SHOP_DEFAULT_IMAGE], isShuffle: true);
        _discountEquipmentUI.CheckDiscountEventList(_gearSales);
        _discountEquipmentUI.sceneObject.active = _discountEquipmentUI.IsOnSale;
        _discountEquipmentUI.UpdateUI(0);
    }
}
