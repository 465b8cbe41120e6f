namespace Server;

/// <summary>Clothes of the wardrobe. They have no shelf of their own; each is sold once.</summary>
static class Clothes
{
    public static void Sell(Request request, int productId)
    {
        var (account, price) = (request.Account, ShopTable.Instance.Get(productId)!);
        var product = CostumeProductTable.Instance.GetCostumeProduct(productId) ?? throw new Refusal(ExceptionCodes.SHOP_CANNOT_FIND_ITEM_DATA, "The shop does not sell this");
        request.Require(product.periodicType == ePeriodicType.None, "This comes with the subscription");
        request.Require(account.Get<Bag>().Count(product.itemId) == 0, "The player has this", ExceptionCodes.HAD_ALREADY);

        account.Pay(price.priceItemId != 0 ? RewardTypes.REWARD_ITEM : price.priceType, price.priceAmount, price.priceItemId);
        request.Tell("PURCHASE_ITEM_INFO", account.Give(new RewardItem(RewardTypes.REWARD_ITEM, product.itemId, 1), request.Now));
    }
}
