namespace Game.Features.Shop.Coins;

/// <summary>The shelves of the clan, the knock-out and the master league. Each opens with the first of its coins, and stays open. Members of a clan see at once what its coins buy.</summary>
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

    /// <summary>What is on sale, in its order. Nothing as long as the shelf is closed.</summary>
    public static IEnumerable<CoinProductData> On(ShopCategory shelf) => IsOpen(shelf) ? RowsOf(shelf).Where(row => !row.IsDateOver(CommonUtil.UTCNow)) : [];

    static bool IsOpen(ShopCategory shelf) =>
        shelf == ShopCategory.CLANCOIN && AccountDataManager.UserData is { ClanIDX: > 0 } || QuorinsInventory.GetItemCount(CoinOf(shelf)) > 0
        || RowsOf(shelf).Any(row => AccountDataManager.WealthData?.CoinShopInfoList.Exists(info => info.ProductId == row.productID) == true);

    static IEnumerable<CoinProductData> RowsOf(ShopCategory shelf) => ShopPurchaseTable.Instance.shopTableData.GetValueOrDefault(shelf, []).OfType<CoinProductData>();
}
