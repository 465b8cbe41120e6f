namespace Game.Features.Shop.Coins;

/// <summary>Something for coins of the master league.</summary>
public sealed class UIOtherShopProductMaster : UIOtherShopProductBase
{
    protected override string Lack => "FeedbackToast_NotEnoughMCoin";
}
