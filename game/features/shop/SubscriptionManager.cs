namespace Game.Features.Shop;

/// <summary>What the player pays for each month.</summary>
public sealed class SubscriptionManager : MonoSingleton<SubscriptionManager>
{
    public List<Sale_Event_Info> saleEvents { get; private set; } = [];

    public override void Init(Intent it)
    {
        saleEvents = it.Get(EventManager.SALE_EVENT_INFO) ?? [];
    }
}
