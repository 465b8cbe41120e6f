namespace Game.Features.Shop.Counter;

/// <summary>A screen with a shelf: its cards tell it what the player does with them.</summary>
public interface IShopCounter
{
    /// <summary>He points at a card.</summary>
    void OnChoose(UIShopProductBase card);

    void OnPurchaseSucceeded(int productId);

    /// <summary>Something left its shelf.</summary>
    void Renew();
}
