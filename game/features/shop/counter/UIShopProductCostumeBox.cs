namespace Game.Features.Shop.Counter;

/// <summary>Clothes need no room among the gear, and are never in a sale.</summary>
public sealed class UIShopProductCostumeBox : UIShopProductBox
{
    public override ProductInfo productInfo => new(Row);

    protected override int Room => 0;
}
