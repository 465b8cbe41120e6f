namespace Game.Features.Shop.Offers;

/// <summary>A package that the buyer puts together: some things are given, and each plus is a place that he fills.</summary>
public sealed class UIShopProductCustomPack : UIShopProductBase
{
    CRMProductData row => (CRMProductData)Row;

    public override UIShopProductData Goods
    {
        get
        {
            var (info, slots) = (ShopManager.GetCRMConditionInfo(productId), CustomPackageTable.Instance.GetCustomPackageDataList(productId) ?? []);
            return new(row.Image, row.Name, Text("Offer_Choose_Each"), 0, row.Notice, left: row.AddSaleCount - (info?.buy_count ?? 0), expiredTime: info?.expired_date,
                rewards: [.. slots.Where(slot => slot.FixedSlot).SelectMany(slot => RewardTable.Instance.GetPackageItem(slot.CustomPackageRewardID[0]) ?? [])],
                choices: slots.Count(slot => !slot.FixedSlot), sale: row.DiscountItem ? row.DiscountRate : 0);
        }
    }

    public override void OnClickPurchase() => OnClickBuyItem();

    public override void OnClickBuyItem()
    {
        if (!IsSoldOut)
            UIShopCustomPackPopup.Show(productId, packages => BuyItem(rotationPackage: false, packages));
    }

    protected override void OnSuccessBuyItem() => UIPopupManager.instance.ClosePopup(typeof(UIShopCustomPackPopup));
}
