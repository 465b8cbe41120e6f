namespace Game.Features.Shop.Offers;

/// <summary>What runs for a while and can be looked at meanwhile: the large button opens it then.</summary>
public abstract class UIShopProductRunning : UIShopProductBase
{
    public override void OnClickPurchase() => OnClickBuyItem();

    public override string Caption => IsSoldOut ? "Shop_Open" : base.Caption;
    public override bool CanPress => true;

    public override void ShowPrice(UIPriceItem price)
    {
        if (IsSoldOut)
            price.ShowNoPrice();
        else
            base.ShowPrice(price);
    }
}
