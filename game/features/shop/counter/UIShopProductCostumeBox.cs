namespace Game.Features.Shop.Counter;

/// <summary>Clothes need no room among the gear, and are never in a sale. A bag in which nothing can be new is not for sale.</summary>
public sealed class UIShopProductCostumeBox : UIShopProductBox
{
    public override ProductInfo productInfo => new(Row);

    public override UIShopProductData Goods => base.Goods with { isOwned = Inside.All(UIBoxDetailViewPopup.IsOwned) };

    protected override int Room => 0;
}
