namespace Game.Features.Shop.Coins;

/// <summary>The shelves of the clan, the knock-out and the master league. Each has a shop of its own where its coins are won, and stands in the main shop for those who win them.</summary>
public static class CoinShelves
{
    static readonly Dictionary<ShopCategory, string> _requests = new()
    {
        [ShopCategory.CLANCOIN] = ZRServiceAddress.url_requestClanShopPurchase,
        [ShopCategory.KNOCKOUTCOIN] = ZRServiceAddress.KnockOut.url_requestKnockoutShopPurchase,
        [ShopCategory.MASTERCOIN] = ZRServiceAddress.MasterLeague.url_requestMasterLeagueShopPurchase,
    };

    /// <summary>What buys there; none for every other shelf.</summary>
    public static string? RequestOf(ShopCategory shelf) => _requests.GetValueOrDefault(shelf);

    /// <summary>The item that pays there; 0 for every other shelf.</summary>
    public static int CoinOf(ShopCategory shelf) => RowsOf(shelf).FirstOrDefault()?.priceItemId ?? 0;

    /// <summary>What is on sale, in its order.</summary>
    public static IEnumerable<CoinProductData> On(ShopCategory shelf) => RowsOf(shelf).Where(row => !row.IsDateOver(CommonUtil.UTCNow));

    /// <summary>Whether the main shop has it. Each opens with the first of its coins, and stays open; members of a clan see theirs at once. All other shelves are open.</summary>
    public static bool IsOpen(ShopCategory shelf) =>
        RequestOf(shelf) == null || shelf == ShopCategory.CLANCOIN && AccountDataManager.UserData is { ClanIDX: > 0 } || QuorinsInventory.GetItemCount(CoinOf(shelf)) > 0
        || RowsOf(shelf).Any(row => AccountDataManager.WealthData?.CoinShopInfoList.Exists(info => info.ProductId == row.productID) == true);

    static IEnumerable<CoinProductData> RowsOf(ShopCategory shelf) => ShopPurchaseTable.Instance.shopTableData.GetValueOrDefault(shelf, []).OfType<CoinProductData>();
}
