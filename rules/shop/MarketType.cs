namespace Rules.Shop;

/// <summary>The stores that sell for real money.</summary>
public enum MarketType
{
    APP_STORE, GOOGLE_PLAY, ONE_STORE,
}
