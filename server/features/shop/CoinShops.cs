namespace Server;

/// <summary>The shops of the clan, the knock-out and the master league: one rule with three coins. Each shelf is filled anew every four weeks.</summary>
public sealed class CoinShops : IFeature
{
    static readonly (ShopCategory Shelf, string Path, string Counts)[] Shops =
    [
        (ShopCategory.CLANCOIN, ZRServiceAddress.url_requestClanShopPurchase, "CLAN_SHOP_INFO"),
        (ShopCategory.KNOCKOUTCOIN, ZRServiceAddress.KnockOut.url_requestKnockoutShopPurchase, "KOUT_SHOP_INFO"),
        (ShopCategory.MASTERCOIN, ZRServiceAddress.MasterLeague.url_requestMasterLeagueShopPurchase, "MASTERLEAGUE_SHOP_INFO"),
    ];

    public void AddTo(RequestTable table)
    {
        foreach (var (shelf, path, counts) in Shops)
            table.On(path, request => Sell(request, shelf, counts));
    }

    public void AddGameData(Request request)
    {
        foreach (var (shelf, _, counts) in Shops)
            Tell(request, shelf, counts);
    }

    static void Sell(Request request, ShopCategory shelf, string counts)
    {
        var row = ShopPurchaseTable.Instance.GetPurchaseData(request.Get<int>("PRODUCT_ID")) as CoinProductData;
        request.Require(row?.category == shelf && !row.IsDateOver(request.Now), "The shop does not sell this", ExceptionCodes.SHOP_CANNOT_FIND_ITEM_DATA);
        request.Require(request.Account.Get<ProfileData>().Score >= row!.StarPoints, "The player has too few star points", ExceptionCodes.GAME_ITEM_CONSUME_NOT_ENOUGH_ITEM_COUNT);
        request.Require(row.Costume == 0 || request.Account.Get<Bag>().Count(row.Costume) == 0, "The player has this", ExceptionCodes.HAD_ALREADY);

        request.Require(row is not ClanShopData { unlock_level: > 0 } goods || LevelWith(request, goods.Unlock_Sponsor) >= goods.unlock_level, "The clan stands too low with this sponsor");

        var bought = request.Account.Change<CoinPurchases>().All;
        if (bought.Find(one => one.ProductId == row.productID) is not { } known)
            bought.Add(known = new() { MemberIdx = request.Account.MemberIdx, ProductId = row.productID });
        // What was bought before stays known: without it, the shelf would close for who has spent all his coins.
        if (known.ExpiredDate <= request.Now)
            (known.BuyCount, known.ExpiredDate) = (0, Calendar.At(SeasonKind.Clan, request.Now).End);
        request.Require(known.BuyCount++ < row.AddSaleCount || row.AddSaleCount == 0, "The player has bought all that he may");
        request.Require(request.Account.Get<Bag>().Count(row.priceItemId) >= row.priceAmount, "The player has too few coins", ExceptionCodes.KNOCKOUT_SHOP_ERROR);

        request.Account.Pay(RewardTypes.REWARD_ITEM, row.priceAmount, row.priceItemId);
        request.Account.Did(Deed.SpendCoins, row.priceAmount, row.priceItemId);
        request.Tell("PRICE_ITEM", request.Account.Get<Bag>().Find(row.priceItemId));
        request.Tell("PURCHASE_ITEM_INFO", (RewardTable.Instance.GetPackageItem(row.Package) ?? []).SelectMany(reward => request.Account.Give(reward, request.Now)).ToList());
        Tell(request, shelf, counts);
    }

    /// <summary>Of the player's clan; 0 without one.</summary>
    static int LevelWith(Request request, ClanSponsorType sponsor) =>
        request.Accounts.Clans.Of(request.Account.MemberIdx) is { } clan ? ClanSponsorInfo.Of(request.Accounts.GrowthOf(clan))[sponsor].Level : 0;

    static void Tell(Request request, ShopCategory shelf, string counts) => request.Tell(counts,
        request.Account.Get<CoinPurchases>().All.FindAll(one => ShopPurchaseTable.Instance.GetPurchaseData(one.ProductId)?.category == shelf));
}

public sealed class CoinPurchases
{
    [JsonAttrib] public List<CoinShopInfo> All { get; set; } = [];
}
