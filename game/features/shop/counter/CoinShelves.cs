namespace Game.Features.Shop.Counter;

/// <summary>The shelves of the clan, the knock-out and the master league. Each opens with the first of its coins, and stays open.</summary>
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

    /// <summary>What is said there to whoever has too few coins; none for every other shelf.</summary>
    public static string? LackOf(ShopCategory shelf) => shelf switch
    {
        ShopCategory.CLANCOIN => "FeedbackToast_NotEnoughCCoin",
        ShopCategory.KNOCKOUTCOIN => "FeedbackToast_NotEnoughKCoin",
        ShopCategory.MASTERCOIN => "FeedbackToast_NotEnoughMCoin",
        _ => null,
    };

    /// <summary>The item that pays there; 0 for every other shelf.</summary>
    public static int CoinOf(ShopCategory shelf) => RowsOf(shelf).FirstOrDefault()?.priceItemId ?? 0;

    /// <summary>What is on sale, in its order. Nothing as long as the shelf is closed.</summary>
    public static IEnumerable<CoinProductData> On(ShopCategory shelf) => IsOpen(shelf) ? RowsOf(shelf).Where(row => row.IsOnSale(CommonUtil.UTCNow)) : [];

    static bool IsOpen(ShopCategory shelf) =>
        QuorinsInventory.GetItemCount(CoinOf(shelf)) > 0 || RowsOf(shelf).Any(row => AccountDataManager.WealthData?.CoinShopInfoList.Exists(info => info.ProductId == row.productID) == true);

    static IEnumerable<CoinProductData> RowsOf(ShopCategory shelf) => ShopPurchaseTable.Instance.shopTableData.GetValueOrDefault(shelf, []).OfType<CoinProductData>();
}

/// <summary>Something that only coins of one kind buy.</summary>
public sealed class UIOtherShopProductBase : UIShopProductBase
{
    public override UIShopProductData Goods
    {
        get
        {
            if (Row is not CoinProductData row || RewardTable.Instance.GetPackageItem(row.Package) is not [var first, ..])
                throw new InvalidOperationException($"{Row.productID} brings nothing");

            var (isOwned, bought) = (row.Costume != 0 && QuorinsInventory.GetItemCount(row.Costume) > 0, AccountDataManager.WealthData?.GetCoinShopInfo(productId));
            var left = isOwned ? 0 : row.AddSaleCount - (bought?.BuyCount ?? 0);
            var box = first.TYPE == RewardTypes.REWARD_BOX ? first.ID : 0;
            return new(row.Icon, row.Name, box != 0 ? UIShopProductBox.Contents(box) : Text(row.Desc), first.VALUE > 1 ? first.VALUE : 0, left: left, productBoxID: box, grade: GradeOf(first),
                expiredTime: left < 1 && !isOwned ? bought?.ExpiredDate : null, hasInfo: first.TYPE == RewardTypes.REWARD_ITEM,
                after: AccountDataManager.UserData is { LeaderScore: var points } && points < row.StarPoints ? ("Common_ShopProductUnlockCondition_Starpoint", row.StarPoints) : null);
        }
    }

    /// <summary>Clothes and materials tell of themselves.</summary>
    public override void OnClickInfoPopupButton()
    {
        if (Row is CoinProductData row && RewardTable.Instance.GetPackageItem(row.Package) is [var first, ..])
            UIPopupShortcut.ShowProductDetailInfoPopup(first.TYPE, first.ID);
    }

    static int GradeOf(RewardItem reward) => reward.TYPE != RewardTypes.REWARD_ITEM ? 0 : GameItemTable.Instance.GetItemData(reward.ID) switch
    {
        CostumeItemData clothes => clothes.rarity,
        GearMaterialData material => material.RarityValue,
        _ => 0,
    };
}
