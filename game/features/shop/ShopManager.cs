namespace Game.Features.Shop;

/// <summary>Offers of the shop, and when the player hears of them.</summary>
public sealed class ShopManager : MonoSingleton<ShopManager>
{
    public List<TermInfo> termProducts { get; private set; } = [];

    public SubscriptionAutoInfo? subscription { get; private set; }

    public override void Init(Intent it)
    {
        termProducts = it.GetValue<List<TermInfo>>("TERMPRODUCT_INFO") ?? [];
        subscription = it.GetValue<SubscriptionAutoInfo>("SUBSCRIPTION_INFO");
    }

    public void RefreshTermProduct(JsonData answer)
    {
        AccountDataManager.WealthData?.RefreshShop(answer);
        if (answer.ToObject<List<TermInfo>>("TERMPRODUCT_INFO") is { } terms)
            termProducts = terms;
    }

    /// <summary>The next game data replace everything.</summary>
    public override void OnReset()
    {
    }
}
