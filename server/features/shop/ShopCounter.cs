namespace Server;

/// <summary>The shop: what it has, and what it gives for the player's own money.</summary>
public sealed class ShopCounter : IFeature
{
    const int MostPieces = 100;

    static readonly (string Key, ShopCategory Category)[] Shelves =
    [
        ("BOXPRODUCT_LIST", ShopCategory.BOX), ("OTHERPRODUCT_LIST", ShopCategory.OTHER), ("GOLDPRODUCT_LIST", ShopCategory.GOLD),
        ("CASHPRODUCT_LIST", ShopCategory.CASH), ("TERMPRODUCT_LIST", ShopCategory.TERM),
    ];

    public void AddTo(RequestTable table)
    {
        table.On("Shop/RequestShopProductList", TellProducts);
        table.On("Shop/RequestPurchaseShopProduct", Sell);
        table.On("Shop/RequestShopTraceLog", _ => { });
    }

    public void AddGameData(Request request) => request.Tell("OTHER_SHOP_INFO", request.Account.Get<ShopVisits>().Limited);

    /// <summary>Gives what a product holds and says what the player got. Who calls it tells the account.</summary>
    public static void Deliver(Request request, ShopBaseData product, int count)
    {
        var account = request.Account;
        var isFirst = account.Get<StoreOrders>().Spent.PurchaseCount == 0;
        List<GameItemReward> given;
        switch (product)
        {
            case CashProductData row:
                account.Change<ProfileData>().Cash = checked(account.Get<ProfileData>().Cash + row.ItemCount * count);
                if (isFirst)
                    account.Give(RewardTypes.REWARD_CASH, row.ItemCount);
                given = [new(RewardTypes.REWARD_CASH, 0, row.ItemCount * (isFirst ? count + 1 : count))];
                break;
            case TermProductData row:
                given = account.Give(TermProducts.Begin(request, row, isFirst ? 2 : 1), request.Now);
                break;
            case GoldProductData row:
                given = account.Give(new RewardItem(RewardTypes.REWARD_GOLD, 0, row.itemCount * count), request.Now);
                break;
            case OtherProductData row:
                given = account.Give(new RewardItem(row.ItemType, row.itemID, row.itemCount * count), request.Now);
                break;
            case RotationProductData { itemType: not RewardTypes.REWARD_BOX } row:
                given = account.Give(new RewardItem(row.itemType, row.itemID, row.value * count), request.Now);
                break;
            case BoxProductData or RotationProductData:
                var boxId = product is BoxProductData box ? box.boxID : ((RotationProductData)product).itemID;
                request.Tell("get_box_item_list", true);
                request.Tell("BOX_ITEM_LIST", Enumerable.Range(0, count).SelectMany(_ => Boxes.Open(request, boxId)).ToList());
                return;
            default:
                throw new Refusal(ExceptionCodes.SHOP_CANNOT_FIND_ITEM_DATA, "The shop has nothing to give for this");
        }

        request.Tell("PURCHASE_ITEM_INFO", given);
    }

    static void TellProducts(Request request)
    {
        foreach (var (key, category) in Shelves)
            request.Tell(key, ShopPurchaseTable.Instance.shopTableData.GetValueOrDefault(category, []).Where(row => row.used)
                .Select((row, place) => new ShopProductData
                {
                    order = place + 1, productId = row.productID, price = row.priceAmount, buyCount = request.Account.Get<ShopVisits>().CountOf(row.productID),
                    expireddate = DateTime.MaxValue,
                }).ToList());
        request.Tell("ROTATIONPRODUCT_LIST", RotationShelf.Current(request));
    }

    static void Sell(Request request)
    {
        var productId = request.Get<int>("PRODUCT_ID");
        var product = ShopPurchaseTable.Instance.GetPurchaseData(productId);
        if (product is not { used: true } || !ShopTable.Instance.Exists(productId))
            throw new Refusal(ExceptionCodes.SHOP_CANNOT_FIND_ITEM_DATA, "The shop does not sell this");

        // No count means one, and so does 0.
        var count = request.Get("PRODUCT_COUNT", 1) is not 0 and var pieces ? pieces : 1;
        request.Require(count is > 0 and <= MostPieces, $"Nobody buys {count} at once");
        request.Require(!InAppPurchaseTable.Instance.Exists(productId), "This is paid for in the store");
        if (product is OtherProductData { AddSaleCount: > 0 } limited)
        {
            request.Require(request.Account.Get<ShopVisits>().CountOf(productId) + count <= limited.AddSaleCount, "The player has bought all that he may");
            request.Account.Change<ShopVisits>().Add(productId, count);
        }

        var price = product is RotationProductData today ? RotationShelf.Take(request, today, count) : (long)product.priceAmount * count;
        request.Account.Pay(product.priceItemId != 0 ? RewardTypes.REWARD_ITEM : product.priceType, price, product.priceItemId);
        Deliver(request, product, count);
        request.Account.Did(Deed.BuyProduct, count, productId);
        request.Tell("OTHER_SHOP_INFO", request.Account.Get<ShopVisits>().Limited);
        request.TellAccount();
    }
}
