namespace Game.Features.Shop;

public sealed class SubscriptionService : ServiceBase
{
    /// <summary>How the player stands with the club now.</summary>
    public static void RequestSubscriptionInfo(Action<QuorinsResult>? callback) => Ask(ZRServiceAddress.url_requestSubscriptionInfo, null, (result, answer) =>
    {
        AccountDataManager.WealthData?.RefreshShop(answer);
        callback?.Invoke(result);
    }, quiet: true);
}
