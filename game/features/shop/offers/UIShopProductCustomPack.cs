namespace Game.Features.Shop.Offers;

/// <summary>A package that the buyer puts together: some things are given, and each plus is a place that he fills.</summary>
public sealed class UIShopProductCustomPack : UIShopProductBase
{
    CRMProductData row => (CRMProductData)Row;

    CRMConditionInfo? info => ShopManager.GetCRMConditionInfo(productId);

    List<CustomPackageData> _customPackageDataList => CustomPackageTable.Instance.GetCustomPackageDataList(productId) ?? [];

    public override UIShopProductData Goods => new(row.Image, row.Name, Text("Offer_Choose_Each"), 0, row.Notice,
        left: row.AddSaleCount - (info?.buy_count ?? 0), expiredTime: ShopManager.EndOf(productId), places: _customPackageDataList, sale: row.DiscountItem ? row.DiscountRate : 0);

    /// <summary>Tells what there is to choose from.</summary>
    public override void OnClickInfoPopupButton() => UIPopupShortcut.ShowCRMDetailViewPopup(productId, Goods.Reason, OnClickBuyItem);

    public override void OnClickPurchase() => OnClickBuyItem();

    public override void OnClickBuyItem()
    {
        if (!IsSoldOut)
            UIShopCustomPackPopup.Show(productId, packages => BuyItem(rotationPackage: false, packages));
    }

    protected override void OnSuccessBuyItem() => UIPopupManager.instance.ClosePopup(typeof(UIShopCustomPackPopup));
}
