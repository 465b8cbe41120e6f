namespace Game.Features.Shop.Counter;

/// <summary>Diamonds, for real money. The first purchase of all brings its pack twice: the cheapest pack says so, and each tells how many more that are.</summary>
public sealed class UIShopProductCash : UIShopProductBase
{
    public SceneObject firstPurchaseNoticeAmmount = null!;
    public UILabelHelper labelFirstPurchaseAmount = null!;

    CashProductData row => Row as CashProductData ?? throw new InvalidOperationException($"{Row.productID} is no pack of diamonds");

    static bool IsFirstPurchase => AccountDataManager.WealthData is { IsFirstPurchase: true };

    bool firstPurchaseNotice => IsFirstPurchase && row.orderNo == ShopPurchaseTable.Instance.GetCashListLowOrderNumber();

    public override UIShopProductData Goods => new(row.icon, row.name, IsFirstPurchase ? StringTable.Instance.Format("Shop_Diamonds_First", 2 * row.ItemCount) ?? "" : Text("Shop_Diamonds_Desc"),
        row.ItemCount, firstPurchaseNotice ? "Shop_Notice_First" : row.notice);

    public override void RefreshSlotUI()
    {
        base.RefreshSlotUI();
        firstPurchaseNoticeAmmount.active = IsFirstPurchase;
        labelFirstPurchaseAmount.DoRefresh([row.ItemCount]);
    }
}
