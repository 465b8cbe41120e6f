namespace Game.Features.Shop.Offers;

/// <summary>A personal offer. What can be chosen is chosen in a popup.</summary>
public sealed class UIShopProductCRM : UIShopProductBase
{
    CRMProductData row => (CRMProductData)Row;

    CRMConditionInfo? info => AccountDataManager.WealthData?.GetCrmInfo(productId);

    public override ShopGoods Goods => new(row.Image, row.Name, row.CRMType switch
        {
            CRMCategory.SelectType => Text("Offer_Choose_One"),
            CRMCategory.CustomType => Text("Offer_Choose_Each"),
            _ => string.Join('\n', OfferManager.RewardsOf(row).Select(DescOf)),
        }, 0, left: row.AddSaleCount - (info?.buy_count ?? 0), until: info?.expired_date, after: OfferManager.IsNext(productId) ? ("Shop_After", 0) : null, rewards: OfferManager.RewardsOf(row));

    public override void OnClickBuyItem()
    {
        if (IsSoldOut || !CanPay())
            return;
        if (OfferManager.ChoicesOf(row).Count == 0)
            Buy(0, null);
        else
            UIShopCustomPackPopup.Show(row, chosen =>
            {
                if (row.CRMType == CRMCategory.SelectType)
                    Buy(chosen[0], null);
                else
                    Buy(0, chosen);
            });
    }

    static string DescOf(RewardItem reward) =>
        reward.VALUE > 1 && reward.TYPE is RewardTypes.REWARD_ITEM or RewardTypes.REWARD_BOX ? $"{reward.GetName()} {StringTable.Instance.Format("Common_Times", reward.VALUE)}" : reward.GetName();
}

/// <summary>What runs for a while and can be looked at meanwhile: the large button opens it then.</summary>
public abstract class UIShopProductRunning : UIShopProductBase
{
    public override string Caption => IsSoldOut ? "Shop_Open" : base.Caption;
    public override bool CanPress => true;

    public override void ShowPrice(UIPriceItem price)
    {
        if (IsSoldOut)
            price.SetPrice("");
        else
            base.ShowPrice(price);
    }

    public override void OnClickBuyItem()
    {
        if (IsSoldOut)
            Open();
        else
            base.OnClickBuyItem();
    }

    protected abstract void Open();
}

/// <summary>Something at once, and a gift for every day on which the player comes.</summary>
public sealed class UIShopProductAttendance : UIShopProductRunning
{
    public override ShopGoods Goods => Row is AttendanceProductData row
        ? new(row.DefaultImage, row.ProductNameString, Text(row.ProductGuideString), 0, runsUntil: AttendanceProductManager.Find(productId)?.expired_date,
            rewards: [.. RewardTable.Instance.GetPackageItem(row.Set_InstantRewardPackageID) ?? [], .. AttendanceProductManager.Typical(row)])
        : throw new InvalidOperationException($"{Row.productID} is no card");

    protected override void Open() => UIAttendanceProductPopup.Show(productId);
}

/// <summary>The club, which tells of itself in a popup.</summary>
public sealed class UIShopProductSubscription : UIShopProductRunning
{
    public override string Caption => "Shop_Open";

    public override ShopGoods Goods => Row is SubscriptionProductData row
        ? new("card_club", row.Name, Text("Club_Desc"), 0, runsUntil: SubscriptionManager.instance.End) : throw new InvalidOperationException($"{Row.productID} is no subscription");

    public override void OnClickBuyItem() => Open();

    protected override void Open() => UISubscriptionPopup.Show();
}
