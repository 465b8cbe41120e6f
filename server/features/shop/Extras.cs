namespace Server;

/// <summary>Diamonds buy gold, and more room for gear.</summary>
public sealed class Extras : IFeature
{
    const int MostGold = 100_000_000;

    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.url_requestExchangeGoldByCash, request =>
        {
            var gold = request.Int("EXCHANGE_GOLD", least: 1, most: MostGold);
            request.Account.Pay(RewardTypes.REWARD_CASH, Math.Max(1, CommonLogicFunc.GetCurrencyExchangeDiaCost(gold)));
            request.Account.Give(RewardTypes.REWARD_GOLD, gold);
        });
        table.On(ZRServiceAddress.url_requestPurchaseInventory, request =>
        {
            var profile = request.Account.Change<ProfileData>();
            var next = InventoryCostTable.Instance.GetNextItem(profile.InventoryMaxCount)
                ?? throw new Refusal(ExceptionCodes.ERROR, "The bag cannot grow any more");

            request.Account.Pay(RewardTypes.REWARD_CASH, next.Price);
            profile.InventoryMaxCount += next.DeltaCount;
        });
    }
}
