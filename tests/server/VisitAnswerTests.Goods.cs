namespace Server.Tests;

/// <summary>One of each that the shops sell, on days on which a part of the diamonds comes back: what it takes and brings, what is left, and what the player hears of it.</summary>
public sealed partial class VisitAnswerTests
{
    static readonly HashSet<string> _ofShops =
        [nameof(Possessions), nameof(CoinPurchases), nameof(DrawRuns), nameof(PlayerOffers), nameof(ShopRotationInfoData), nameof(ShopVisits), nameof(SpentDiamonds), nameof(WatchedFilms)];

    [Test]
    public void AtTheCounters()
    {
        _server.Now = new(Calendar.Of(SeasonKind.Cashback, 7).Start.AddHours(12), TimeSpan.Zero);
        _server.Login();
        _server.Send("Game/requestGameData");
        _server.Change(account =>
        {
            account.Change<ProfileData>().Level = 30;
            foreach (var (currency, amount) in new[] { (RewardTypes.REWARD_GOLD, 100_000), (RewardTypes.REWARD_CASH, 5000), (RewardTypes.REWARD_FRIEND_POINT, 500) })
                account.Give(currency, amount);
            foreach (var coin in new[] { 90040, 90041, 90042, 90045 })
                account.Give(new(RewardTypes.REWARD_ITEM, coin, 500), account.Now);
            Offers.Make(account, 25211, account.Now.AddDays(2));
            account.Change<ShopRotationInfoData>().lastUpdateDate = account.Now;
            foreach (var (place, product) in new[] { (1, 10101), (2, 10104), (7, 10102) })
                account.Change<ShopRotationInfoData>().Put(place, product);
        });
        Play("visits/counters", _ofShops.Contains, () =>
        {
            foreach (var (product, count) in new[] { (30003, 2), (30005, 1), (53001, 2), (53001, 1), (30012, 1), (25211, 1), (10101, 1), (10101, 2), (10104, 1) })
                Ask("Shop/RequestPurchaseShopProduct", ("PRODUCT_ID", product), ("PRODUCT_COUNT", count));
            Ask("Shop/RequestPurchaseRotationShopProductSlot", ("SLOT", 1));
            Ask("Shop/RequestPurchaseShopProduct", ("PRODUCT_ID", 10102));
            Ask("Clan/RequestClanShopPurchase", ("PRODUCT_ID", 71001));
            Ask("KnockOut/RequestKnockoutShopPurchase", ("PRODUCT_ID", 72001));
            Ask("KnockOut/RequestKnockoutShopPurchase", ("PRODUCT_ID", 72001));
            Ask("MasterLeague/requestMasterLeagueShopPurchase", ("PRODUCT_ID", MasterLeagueShopTable.Items.Keys.First()));
            Ask("Gameitem/PurchaseGameshopProduct", ("PRODUCT_ID", 2));
            Ask("Gameitem/ConsumeGameitem", ("ITEM_SN", _server.Account.Get<Bag>().Find(90001)!.sn), ("CONSUME_COUNT", 3));
            Pass(days: 2);
        }, onlyNews: true);
    }
}
