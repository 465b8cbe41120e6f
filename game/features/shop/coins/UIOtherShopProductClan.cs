namespace Game.Features.Shop.Coins;

/// <summary>Something for coins of the clan.</summary>
public sealed class UIOtherShopProductClan : UIOtherShopProductBase
{
    protected override string Lack => "FeedbackToast_NotEnoughCCoin";
}
