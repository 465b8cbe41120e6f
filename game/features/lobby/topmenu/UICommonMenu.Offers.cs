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

    /// <summary>The player's own offers, as long as he can buy them. Without any he sees the shop itself.</summary>
    void CreateCRMRollingImage()
    {
        List<string> pictures =
        [
            .. (AccountDataManager.WealthData?.CrmConditionInfoList ?? []).Select(offer => CRMProductTable.Instance.GetCRMData(offer.crm_id)).OfType<CRMProductData>()
                .Where(ShopManager.IsCRMProductAvailable).Select(row => row.Rollupimage.Length > 0 ? row.Rollupimage : row.Image),
        ];
        rolling.Create(pictures.Count > 0 ? pictures : [SHOP_DEFAULT_IMAGE], isShuffle: true);
    }

    void ShowOffers()
    {
        CreateCRMRollingImage();
        _discountEquipmentUI.CheckDiscountEventList(_gearSales);
        _discountEquipmentUI.sceneObject.active = _discountEquipmentUI.IsOnSale;
        _discountEquipmentUI.UpdateUI(0);
    }
}
