namespace Server;

/// <summary>Sells items for game money, and lets players use them up.</summary>
public sealed class GameShop : IFeature, ILastsForDays
{
    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.url_requestDownloadGameshopProductList, request =>
        {
            var group = request.Get("PRODUCT_GROUP", 0);
            request.Tell("SHOP_PRODUCT", ShopItemTable.Items.Values
                .Where(row => (group == 0 || row.productGroup == group) && row.IsOnSale(request.Now)).Select(ToProduct).ToList());
        });
        table.On(ZRServiceAddress.url_requestPurchaseGameShopProduct, Purchase);
        table.On(ZRServiceAddress.url_requestConsumeGameitem, Consume);
        table.On(ZRServiceAddress.url_requestDeleteExpiredItems, DeleteExpired);
    }

    public void Prolong(Account account, DateTime day, TimeSpan by) => account.Change<Bag>().Prolong(day, by);

    static void Purchase(Request request)
    {
        var row = Pay(request);
        var item = request.Account.Change<Bag>().Add(row.itemID, row.itemCount, request.Now);
        if (row.useAllowedMins > 0)
            item.ExpireDateTime = request.Now + row.useAllowedTicks;

        request.Tell("INVENTORY_ITEM", item);
    }

    /// <summary>Uses up what the player has, or buys one piece and uses it at once.</summary>
    static void Consume(Request request)
    {
        if (request.Has("PRODUCT_ID") && StaffMembers.IsFree(request.Account, request.Get<int>("PRODUCT_ID")))
            request.Account.Did(Deed.UseItem, 1, request.Get<int>("PRODUCT_ID"));
        else if (request.Has("PRODUCT_ID"))
        {
            var id = Pay(request).itemID;
            Consumables.Use(request.Account, id, 1, request.Now);
            request.Account.Did(Deed.UseItem, 1, id);
        }
        else
        {
            var count = request.Int("CONSUME_COUNT", least: 1);
            var item = FindItem(request, "ITEM_SN");
            request.Require(GameItemTable.Instance.GetItemData(item.id) is not CostumeItemData, "Nobody can use that up");
            request.Require(item.ExpireDateTime > request.Now, "The item has run out", ExceptionCodes.IS_OVER);
            request.Require(item.ItemValue >= count, "The player has fewer", ExceptionCodes.GAME_ITEM_CONSUME_NOT_ENOUGH_ITEM_COUNT);
            item.ItemValue -= count;
            Consumables.Use(request.Account, item.id, count, request.Now);
            request.Account.Did(Deed.UseItem, count, item.id);
            request.Tell("CONSUME_RESULT", item);
        }
    }

    static void DeleteExpired(Request request)
    {
        var item = FindItem(request, "DELETE_EXPIRED_ITEM_SN");
        request.Require(item.ExpireDateTime <= request.Now, "The item has not run out yet");
        request.Account.Change<Bag>().Items.Remove(item);
        request.Account.Change<Boxers>().Costumes.RemoveAll(slot => slot.itemSn == item.sn);
        request.Tell("PRESET_EQUIPPED_COSTUMES", request.Account.Get<Boxers>().Costumes);
    }

    static ShopItemData Pay(Request request)
    {
        var row = ShopItemTable.Instance.Get(request.Get<int>("PRODUCT_ID"))
            ?? throw new Refusal(ExceptionCodes.SHOP_CANNOT_FIND_ITEM_DATA, "The shop does not sell this");
        request.Require(row.IsOnSale(request.Now), "The sale is over", ExceptionCodes.SHOP_CANNOT_FIND_ITEM_DATA);

        if (CostumeItemTable.Instance.Get(row.itemID) is { PurchasedCRMID: var offer })
        {
            // Whoever has all that the offer brings can't buy it any more.
            var isOpen = offer <= 0 || Offers.ListOf(request.Account).Exists(made => made.crm_id == offer && made.buy)
                || Offers.IsOwned(request.Account, CRMProductTable.Instance.GetCRMData(offer));
            request.Require(isOpen, "Only an offer unlocks this");
            request.Require(request.Account.Get<Bag>().Count(row.itemID) == 0, "The player has this", ExceptionCodes.HAD_ALREADY);
        }

        var level = request.Account.Get<ProfileData>().Level;
        var isOldEnough = level >= row.canBuyMinLevel && (row.canBuyMaxLevel <= 0 || level <= row.canBuyMaxLevel);
        request.Require(isOldEnough, "The player's level is not the right one", ExceptionCodes.STILL_CLOSED);

        request.Account.Pay(row.priceType, row.priceAmount, row.priceItemId);
        return row;
    }

    static InventoryItem FindItem(Request request, string key)
    {
        var serial = request.Get<long>(key);
        return request.Account.Change<Bag>().Items.Find(item => item.sn == serial)
            ?? throw new Refusal(ExceptionCodes.ERROR, "The player has no such item");
    }

    static GameShopProduct ToProduct(ShopItemData row) => new()
    {
        ProductID = row.productID, ItemID = row.itemID, ProductGroup = row.productGroup, PriceType = row.priceType,
        PriceAmount = row.priceAmount,
        ItemCount = row.itemCount, CanBuyMinLevel = row.canBuyMinLevel, CanBuyMaxLevel = row.canBuyMaxLevel,
        ProductTypeDBCode = row.productType, UseAllowedTime = row.useAllowedTicks.Ticks,
    };
}
