namespace Game.Features.Items;

/// <summary>What the player bought, and how often.</summary>
public sealed class GameItemManager : MonoSingleton<GameItemManager>
{
    public List<PurchaseCountInfo> purchases { get; private set; } = [];

    public int subscriptionStatus { get; private set; }

    public override void Init(Intent it)
    {
        purchases = it.GetValue<List<PurchaseCountInfo>>("PURCHASEINFO_LIST") ?? [];
        subscriptionStatus = it.GetValue<int>("SUBSCRIPTION_STATUS");
    }

    /// <summary>The next game data replace everything.</summary>
    public override void OnReset()
    {
    }
}
