namespace Game.Features.Shop.Coins;

/// <summary>Something for coins of the knock-out.</summary>
public sealed class UIOtherShopProductKnockOut : UIOtherShopProductBase
{
    protected override string Lack => "FeedbackToast_NotEnoughKCoin";
}
